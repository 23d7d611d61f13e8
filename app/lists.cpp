/*
 * Gathers the scenes and components of each folder named in lists.inc, which is expanded twice:
 * first into declarations, then into calls. A folder added there must define list(Catalogue&).
 */
#include "app/lists.h"

#include "framework/components.h"
#include "game/common/scene/Catalogue.h"

namespace Ashgrove {

#define LIST(Folder)           \
    namespace Folder {         \
    void list(Catalogue& all); \
    }
#include "app/lists.inc"
#undef LIST

std::vector<ZORNFW::Scene::SceneClass> listAll() {
    Catalogue all{engine::ComponentTable::shared()};
    ZORNFW::addComponents(all.table);
#define LIST(Folder) Folder::list(all);
#include "app/lists.inc"
#undef LIST
    // Runs last, on the already filled catalogue.
    if (listExtras) listExtras(all);
    return all.scenes;
}

}  // namespace Ashgrove

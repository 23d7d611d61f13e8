#include "game/components.h"

#include "engine/Animator.h"
#include "engine/ComponentTable.h"
#include "engine/Image.h"
#include "framework/components.h"
#include "game/common/Fade.h"
#include "game/common/SceneWipe.h"
#include "game/common/utility/DynamicScrollRect.h"

namespace Ashgrove {

void addComponents(engine::ComponentTable& table) {
    ZORNFW::addComponents(table);
    table.add<Common::Fade, Common::SceneWipe, Utility::DynamicScrollRect>();
}

}  // namespace Ashgrove

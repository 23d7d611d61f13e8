/*
 * Registers the drop card and the two components that its prefabs use.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/Drop/Control.h"

namespace Ashgrove::Scenes::Drop {

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View, MagatamaView>();
}

}  // namespace Ashgrove::Scenes::Drop

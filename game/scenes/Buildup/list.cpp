/*
 * Enters the hub's screen and its view component in the catalogue.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/Buildup/Control.h"

namespace Ashgrove::Scenes::Buildup {

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::Buildup

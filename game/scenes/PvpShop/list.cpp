/*
 * Enters the shop's screen and its view in the catalogue.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/PvpShop/Control.h"

namespace Ashgrove::Scenes::PvpShop {

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::PvpShop

/*
 * Enters the product dialog's screen and its view component in the catalogue.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/BuyDialog/Control.h"

namespace Ashgrove::Scenes::BuyDialog {

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::BuyDialog

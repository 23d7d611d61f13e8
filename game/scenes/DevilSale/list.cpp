/*
 * Enters the sale screen, its confirmation and the view of each in the catalogue it is given.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/DevilSale/Confirm/Control.h"
#include "game/scenes/DevilSale/Control.h"

namespace Ashgrove::Scenes::DevilSale {

void list(Catalogue& all) {
    all.screen<Control>();
    all.screen<Confirm::Control>();
    all.components<View, Confirm::View>();
}

}  // namespace Ashgrove::Scenes::DevilSale

#include "game/common/scene/Catalogue.h"
#include "game/scenes/DevilSale/Confirm/Argument.h"
#include "game/scenes/DevilSale/Confirm/Control.h"
#include "game/scenes/DevilSale/Control.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::DevilSale {

void list(Catalogue& all) {
    all.screen<Control, Argument>();
    all.screen<Confirm::Control, Confirm::Argument>();
    all.components<View, Confirm::View>();
}

}  // namespace Ashgrove::Scenes::DevilSale

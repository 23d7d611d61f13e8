#include "game/common/scene/Catalogue.h"
#include "game/scenes/BuyDialog/Argument.h"
#include "game/scenes/BuyDialog/Control.h"

namespace Ashgrove::Scenes::BuyDialog {

void list(Catalogue& all) {
    all.screen<Control, Argument>();
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::BuyDialog

#include "game/common/scene/Catalogue.h"
#include "game/scenes/PvpShop/Control.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::PvpShop {

void list(Catalogue& all) {
    all.screen<Control, Argument>();
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::PvpShop

#include "game/common/scene/Catalogue.h"
#include "game/scenes/Shop/Control.h"
#include "game/scenes/Shop/PackBuy/Control.h"

namespace Ashgrove::Scenes::Shop {

void list(Catalogue& all) {
    all.screen<Control>("Shop");
    all.screen<PackBuy::Control>("Shop.PackBuy");
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::Shop

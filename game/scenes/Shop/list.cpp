/*
 * Enters the shop's screen, its pack pop-up and the shop's view in the given catalogue.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/Shop/Control.h"
#include "game/scenes/Shop/PackBuy/Control.h"

namespace Ashgrove::Scenes::Shop {

void list(Catalogue& all) {
    all.screen<Control>();
    all.screen<PackBuy::Control>();
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::Shop

#include "game/common/scene/Catalogue.h"
#include "game/scenes/Shop/Control.h"
#include "game/scenes/Shop/PackBuy/Argument.h"
#include "game/scenes/Shop/PackBuy/Control.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::Shop {

void list(Catalogue& all) {
    all.screen<Control, Argument>();
    all.screen<PackBuy::Control, PackBuy::Argument>();
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::Shop

#include "game/common/scene/Catalogue.h"
#include "game/scenes/Daily/Control.h"
#include "game/scenes/Daily/Prize/Control.h"
#include "game/scenes/Daily/Shop/Control.h"

namespace Ashgrove::Scenes::Daily {

void list(Catalogue& all) {
    all.screen<Control>("Daily");
    all.screen<Prize::Control>("Daily.Prize");
    all.screen<Shop::Control>("Daily.Shop");
    all.components<Prize::View, Prize::ItemView, Prize::ResultView, Shop::View, Shop::ItemView, Shop::ConfirmView>();
}

}  // namespace Ashgrove::Scenes::Daily

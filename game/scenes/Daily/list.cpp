#include "game/common/scene/Catalogue.h"
#include "game/scenes/Daily/Control.h"
#include "game/scenes/Daily/Prize/Argument.h"
#include "game/scenes/Daily/Prize/Control.h"
#include "game/scenes/Daily/Shop/Argument.h"
#include "game/scenes/Daily/Shop/Control.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::Daily {

void list(Catalogue& all) {
    all.screen<Control, Argument>();
    all.screen<Prize::Control, Prize::Argument>();
    all.screen<Shop::Control, Shop::Argument>();
    all.components<Prize::View, Prize::ItemView, Prize::ResultView, Shop::View, Shop::ItemView, Shop::ConfirmView>();
}

}  // namespace Ashgrove::Scenes::Daily

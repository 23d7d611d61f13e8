/*
 * Enters the three daily screens in the catalogue, together with the components that make up the
 * prize and shop views.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/Daily/Control.h"
#include "game/scenes/Daily/Prize/Control.h"
#include "game/scenes/Daily/Shop/Control.h"

namespace Ashgrove::Scenes::Daily {

void list(Catalogue& all) {
    all.screen<Control>();
    all.screen<Prize::Control>();
    all.screen<Shop::Control>();
    all.components<Prize::View, Prize::ItemView, Prize::ResultView, Shop::View, Shop::ItemView, Shop::ConfirmView>();
}

}  // namespace Ashgrove::Scenes::Daily

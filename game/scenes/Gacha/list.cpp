/*
 * Registers the summoning screen and the components it is built from in the catalogue.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/Gacha/Control.h"

namespace Ashgrove::Scenes::Gacha {

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View, ItemView, ButtonView, ConfirmView>();
}

}  // namespace Ashgrove::Scenes::Gacha

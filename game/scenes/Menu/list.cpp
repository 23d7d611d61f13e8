/*
 * Enters the menu's screen and its view component in the catalogue.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/Menu/Control.h"
#include "game/scenes/Menu/View.h"

namespace Ashgrove::Scenes::Menu {

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::Menu

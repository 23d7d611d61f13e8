/*
 * Registers the components of the menu feature, the bar and the equalizer, with the catalogue.
 */
#include "game/common/scene/Catalogue.h"
#include "game/features/menu/Equalizer.h"
#include "game/features/menu/View.h"

namespace Ashgrove::Game::MainMenu {

void list(Catalogue& all) { all.components<View, Equalizer::View>(); }

}  // namespace Ashgrove::Game::MainMenu

/*
 * Adds the three component types of the login bonus to the catalogue.
 */
#include "game/common/scene/Catalogue.h"
#include "game/features/loginbonus/View.h"

namespace Ashgrove::Game::LoginBonus {

void list(Catalogue& all) { all.components<View, PageBaseView, ItemView>(); }

}  // namespace Ashgrove::Game::LoginBonus

/*
 * Enters the view, the grid and its line in the component catalogue.
 */
#include "game/common/scene/Catalogue.h"
#include "game/features/devillist/View.h"

namespace Ashgrove::Game::DevilList {

void list(Catalogue& all) { all.components<View, Grid, LineView>(); }

}  // namespace Ashgrove::Game::DevilList

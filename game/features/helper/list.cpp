/*
 * Enters the helper list and its lines in the component catalogue.
 */
#include "game/common/scene/Catalogue.h"
#include "game/features/helper/View.h"

namespace Ashgrove::Game::Helper {

void list(Catalogue& all) { all.components<View, ItemView>(); }

}  // namespace Ashgrove::Game::Helper

/*
 * Enters the view of a shop's product in the catalogue of components.
 */
#include "game/common/scene/Catalogue.h"
#include "game/features/shop/ItemView.h"

namespace Ashgrove::Game::Shop {

void list(Catalogue& all) { all.components<ItemView>(); }

}  // namespace Ashgrove::Game::Shop

/*
 * Registers the offer dialog and its cards with the catalogue.
 */
#include "game/common/scene/Catalogue.h"
#include "game/features/offer/View.h"

namespace Ashgrove::Game::Offer {

void list(Catalogue& all) { all.components<View, ItemView>(); }

}  // namespace Ashgrove::Game::Offer

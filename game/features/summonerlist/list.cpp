/*
 * Registers the list's view and its cards with the catalogue.
 */
#include "game/common/scene/Catalogue.h"
#include "game/features/summonerlist/View.h"

namespace Ashgrove::Game::SummonerList {

void list(Catalogue& all) { all.components<View, ItemSummonerView>(); }

}  // namespace Ashgrove::Game::SummonerList

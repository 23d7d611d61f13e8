/*
 * Enters the list screen in the catalogue.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/SummonerList/Control.h"

namespace Ashgrove::Scenes::SummonerList {

void list(Catalogue& all) { all.screen<Control>(); }

}  // namespace Ashgrove::Scenes::SummonerList

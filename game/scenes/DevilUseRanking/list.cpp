/*
 * Enters the usage ranking screen in the catalogue, with its view and the items in it.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/DevilUseRanking/Control.h"
#include "game/scenes/DevilUseRanking/View.h"

namespace Ashgrove::Scenes::DevilUseRanking {

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View, ItemView>();
}

}  // namespace Ashgrove::Scenes::DevilUseRanking

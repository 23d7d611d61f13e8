/*
 * Enters the general and the stone screen in the catalogue, the latter with an argument of its
 * own, and their components.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/SortFilter/Control.h"
#include "game/scenes/SortFilter/View.h"

namespace Ashgrove::Scenes::SortFilter {

void list(Catalogue& all) {
    all.screen<Control>();
    all.screen<StoneControl>(Argument::stones);
    all.components<View, ItemView>();
}

}  // namespace Ashgrove::Scenes::SortFilter

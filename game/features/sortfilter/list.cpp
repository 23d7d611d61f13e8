/*
 * Registers the sort button's component with the catalogue, nothing else.
 */
#include "game/common/scene/Catalogue.h"
#include "game/features/sortfilter/Button.h"

namespace Ashgrove::Game::SortFilter {

void list(Catalogue& all) { all.components<Button>(); }

}  // namespace Ashgrove::Game::SortFilter

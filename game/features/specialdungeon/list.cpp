/*
 * Registers the tiles for kinds, for dungeons and for their lines with the catalogue.
 */
#include "game/common/scene/Catalogue.h"
#include "game/features/specialdungeon/tiles.h"

namespace Ashgrove::Game::SpecialDungeon {

void list(Catalogue& all) { all.components<DungeonTypeItemView, DungeonItemView, LineView>(); }

}  // namespace Ashgrove::Game::SpecialDungeon

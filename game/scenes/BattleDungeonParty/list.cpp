/*
 * Adds the Control of this scene to the catalogue of screens.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/BattleDungeonParty/Control.h"

namespace Ashgrove::Scenes::BattleDungeonParty {

void list(Catalogue& all) { all.screen<Control>(); }

}  // namespace Ashgrove::Scenes::BattleDungeonParty

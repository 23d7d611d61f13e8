/*
 * Adds the Control of this scene to the catalogue's list of screens.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/BattleSpecialDungeonParty/Control.h"

namespace Ashgrove::Scenes::BattleSpecialDungeonParty {

void list(Catalogue& all) { all.screen<Control>(); }

}  // namespace Ashgrove::Scenes::BattleSpecialDungeonParty

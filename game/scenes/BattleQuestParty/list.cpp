/*
 * Adds the Control of this scene to the catalogue of screens.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/BattleQuestParty/Control.h"

namespace Ashgrove::Scenes::BattleQuestParty {

void list(Catalogue& all) { all.screen<Control>(); }

}  // namespace Ashgrove::Scenes::BattleQuestParty

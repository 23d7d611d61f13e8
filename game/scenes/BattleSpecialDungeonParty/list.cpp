#include "game/common/scene/Catalogue.h"
#include "game/scenes/BattleSpecialDungeonParty/Argument.h"
#include "game/scenes/BattleSpecialDungeonParty/Control.h"

namespace Ashgrove::Scenes::BattleSpecialDungeonParty {

void list(Catalogue& all) { all.screen<Control, Argument>(); }

}  // namespace Ashgrove::Scenes::BattleSpecialDungeonParty

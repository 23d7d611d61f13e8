#include "game/common/scene/Catalogue.h"
#include "game/scenes/BattleQuestParty/Argument.h"
#include "game/scenes/BattleQuestParty/Control.h"

namespace Ashgrove::Scenes::BattleQuestParty {

void list(Catalogue& all) { all.screen<Control, Argument>(); }

}  // namespace Ashgrove::Scenes::BattleQuestParty

#include "game/common/scene/Catalogue.h"
#include "game/scenes/BattlePartySelect/Argument.h"
#include "game/scenes/BattlePartySelect/Control.h"

namespace Ashgrove::Scenes::BattlePartySelect {

void list(Catalogue& all) { all.screen<Control, Argument>(); }

}  // namespace Ashgrove::Scenes::BattlePartySelect

#include "game/common/scene/Catalogue.h"
#include "game/scenes/SpecialDungeonHelper/Argument.h"
#include "game/scenes/SpecialDungeonHelper/Control.h"

namespace Ashgrove::Scenes::SpecialDungeonHelper {

void list(Catalogue& all) { all.screen<Control, Argument>(); }

}  // namespace Ashgrove::Scenes::SpecialDungeonHelper

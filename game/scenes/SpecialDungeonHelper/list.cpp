/*
 * Enters the helper screen for special dungeons in the catalogue.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/SpecialDungeonHelper/Control.h"

namespace Ashgrove::Scenes::SpecialDungeonHelper {

void list(Catalogue& all) { all.screen<Control>(); }

}  // namespace Ashgrove::Scenes::SpecialDungeonHelper

/*
 * Enters the screen of the devil box in the catalogue.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/DevilList/Control.h"

namespace Ashgrove::Scenes::DevilList {

void list(Catalogue& all) { all.screen<Control>(); }

}  // namespace Ashgrove::Scenes::DevilList

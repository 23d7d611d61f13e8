/*
 * Enters the story's helper screen in the catalogue.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/Helper/Control.h"

namespace Ashgrove::Scenes::Helper {

void list(Catalogue& all) { all.screen<Control>(); }

}  // namespace Ashgrove::Scenes::Helper

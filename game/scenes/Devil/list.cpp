/*
 * Enters the screen of a devil's details in the catalogue.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/Devil/Control.h"

namespace Ashgrove::Scenes::Devil {

void list(Catalogue& all) { all.screen<Control>(); }

}  // namespace Ashgrove::Scenes::Devil

/*
 * Enters this scene's Control in the catalogue as a screen.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/Prepare/Control.h"

namespace Ashgrove::Scenes::Prepare {

void list(Catalogue& all) { all.screen<Control>(); }

}  // namespace Ashgrove::Scenes::Prepare

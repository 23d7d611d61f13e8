/*
 * Enters the commerce screen in the catalogue; it has no component of its own.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/Commerce/Control.h"

namespace Ashgrove::Scenes::Commerce {

void list(Catalogue& all) { all.screen<Control>(); }

}  // namespace Ashgrove::Scenes::Commerce

/*
 * Enters the screen for picking one's own helper in the catalogue.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/HelperSelect/Control.h"

namespace Ashgrove::Scenes::HelperSelect {

void list(Catalogue& all) { all.screen<Control>(); }

}  // namespace Ashgrove::Scenes::HelperSelect

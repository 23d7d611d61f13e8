/*
 * Registers the lineup screen in the catalogue it is given.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/GachaLineup/Control.h"

namespace Ashgrove::Scenes::GachaLineup {

void list(Catalogue& all) { all.screen<Control>(); }

}  // namespace Ashgrove::Scenes::GachaLineup

/*
 * Enters the Init screen's Control in the catalogue.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/Init/Control.h"

namespace Ashgrove::Scenes::Init {

void list(Catalogue& all) { all.screen<Control>(); }

}  // namespace Ashgrove::Scenes::Init

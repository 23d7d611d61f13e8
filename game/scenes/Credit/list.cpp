/*
 * Enters the credit screen in the catalogue; it has no component of its own.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/Credit/Control.h"

namespace Ashgrove::Scenes::Credit {

void list(Catalogue& all) { all.screen<Control>(); }

}  // namespace Ashgrove::Scenes::Credit

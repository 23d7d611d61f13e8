/*
 * Registers the party editor as a screen of the catalogue.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/Edit/Control.h"

namespace Ashgrove::Scenes::Edit {

void list(Catalogue& all) { all.screen<Control>(); }

}  // namespace Ashgrove::Scenes::Edit

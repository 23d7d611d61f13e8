/*
 * Enters the screen that picks a party's devil in the catalogue.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/DevilSelect/Control.h"

namespace Ashgrove::Scenes::DevilSelect {

void list(Catalogue& all) { all.screen<Control>(); }

}  // namespace Ashgrove::Scenes::DevilSelect

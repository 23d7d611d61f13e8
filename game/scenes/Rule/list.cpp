/*
 * Enters the rules screen in the catalogue it is given.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/Rule/Control.h"

namespace Ashgrove::Scenes::Rule {

void list(Catalogue& all) { all.screen<Control>(); }

}  // namespace Ashgrove::Scenes::Rule

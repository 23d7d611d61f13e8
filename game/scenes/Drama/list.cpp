/*
 * Registers the drama screen's Control with the catalogue of scenes.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/Drama/Control.h"

namespace Ashgrove::Scenes::Drama {

void list(Catalogue& all) { all.screen<Control>(); }

}  // namespace Ashgrove::Scenes::Drama

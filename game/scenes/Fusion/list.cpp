#include "game/common/scene/Catalogue.h"
#include "game/scenes/Fusion/Devil/Control.h"

namespace Ashgrove::Scenes::Fusion {

void list(Catalogue& all) { all.screen<Devil::Control>("Fusion.Devil"); }

}  // namespace Ashgrove::Scenes::Fusion

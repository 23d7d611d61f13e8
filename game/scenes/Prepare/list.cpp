#include "game/common/scene/Catalogue.h"
#include "game/scenes/Prepare/Control.h"

namespace Ashgrove::Scenes::Prepare {

void list(Catalogue& all) { all.scene<Scene, Control>("Prepare"); }

}  // namespace Ashgrove::Scenes::Prepare

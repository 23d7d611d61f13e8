#include "game/common/scene/Catalogue.h"
#include "game/scenes/Prepare/Control.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::Prepare {

void list(Catalogue& all) { all.screen<Control, Argument>(); }

}  // namespace Ashgrove::Scenes::Prepare

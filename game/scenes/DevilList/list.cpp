#include "game/common/scene/Catalogue.h"
#include "game/scenes/DevilList/Argument.h"
#include "game/scenes/DevilList/Control.h"

namespace Ashgrove::Scenes::DevilList {

void list(Catalogue& all) { all.screen<Control, Argument>(); }

}  // namespace Ashgrove::Scenes::DevilList

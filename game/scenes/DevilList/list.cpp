#include "game/common/scene/Catalogue.h"
#include "game/scenes/DevilList/Control.h"

namespace Ashgrove::Scenes::DevilList {

void list(Catalogue& all) { all.screen<Control>("DevilList"); }

}  // namespace Ashgrove::Scenes::DevilList

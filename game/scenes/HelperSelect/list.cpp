#include "game/common/scene/Catalogue.h"
#include "game/scenes/HelperSelect/Control.h"

namespace Ashgrove::Scenes::HelperSelect {

void list(Catalogue& all) { all.screen<Control>("HelperSelect"); }

}  // namespace Ashgrove::Scenes::HelperSelect

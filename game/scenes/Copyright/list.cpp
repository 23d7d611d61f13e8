#include "game/common/scene/Catalogue.h"
#include "game/scenes/Copyright/Control.h"

namespace Ashgrove::Scenes::Copyright {

void list(Catalogue& all) { all.screen<Control>(); }

}  // namespace Ashgrove::Scenes::Copyright

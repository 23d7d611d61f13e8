#include "game/common/scene/Catalogue.h"
#include "game/scenes/Copyright/Control.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::Copyright {

void list(Catalogue& all) { all.screen<Control, Argument>(); }

}  // namespace Ashgrove::Scenes::Copyright

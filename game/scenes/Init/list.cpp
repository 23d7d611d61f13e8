#include "game/common/scene/Catalogue.h"
#include "game/scenes/Init/Control.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::Init {

void list(Catalogue& all) { all.screen<Control, Argument>(); }

}  // namespace Ashgrove::Scenes::Init

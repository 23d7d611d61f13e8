#include "game/common/scene/Catalogue.h"
#include "game/scenes/Commerce/Control.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::Commerce {

void list(Catalogue& all) { all.screen<Control, Argument>(); }

}  // namespace Ashgrove::Scenes::Commerce

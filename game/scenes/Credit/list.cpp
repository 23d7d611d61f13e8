#include "game/common/scene/Catalogue.h"
#include "game/scenes/Credit/Control.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::Credit {

void list(Catalogue& all) { all.screen<Control, Argument>(); }

}  // namespace Ashgrove::Scenes::Credit

#include "game/common/scene/Catalogue.h"
#include "game/scenes/Rule/Control.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::Rule {

void list(Catalogue& all) { all.screen<Control, Argument>(); }

}  // namespace Ashgrove::Scenes::Rule

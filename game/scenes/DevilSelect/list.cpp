#include "game/common/scene/Catalogue.h"
#include "game/scenes/DevilSelect/Argument.h"
#include "game/scenes/DevilSelect/Control.h"

namespace Ashgrove::Scenes::DevilSelect {

void list(Catalogue& all) { all.screen<Control, Argument>(); }

}  // namespace Ashgrove::Scenes::DevilSelect

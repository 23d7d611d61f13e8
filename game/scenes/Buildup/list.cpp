#include "game/common/scene/Catalogue.h"
#include "game/scenes/Buildup/Argument.h"
#include "game/scenes/Buildup/Control.h"

namespace Ashgrove::Scenes::Buildup {

void list(Catalogue& all) {
    all.screen<Control, Argument>();
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::Buildup

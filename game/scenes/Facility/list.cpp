#include "game/common/scene/Catalogue.h"
#include "game/scenes/Facility/Argument.h"
#include "game/scenes/Facility/Control.h"

namespace Ashgrove::Scenes::Facility {

void list(Catalogue& all) {
    all.screen<Control, Argument>();
    all.components<View, CharasView>();
}

}  // namespace Ashgrove::Scenes::Facility

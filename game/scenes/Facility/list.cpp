/*
 * Registers the town's screen and its two components with the scene catalogue.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/Facility/Control.h"

namespace Ashgrove::Scenes::Facility {

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View, CharasView>();
}

}  // namespace Ashgrove::Scenes::Facility

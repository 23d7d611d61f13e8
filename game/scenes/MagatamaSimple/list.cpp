/*
 * Enters the stone details screen and its view in the catalogue.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/MagatamaSimple/Control.h"

namespace Ashgrove::Scenes::MagatamaSimple {

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::MagatamaSimple

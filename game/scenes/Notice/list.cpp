/*
 * Enters the notice screen and its view component in the catalogue.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/Notice/Control.h"
#include "game/scenes/Notice/View.h"

namespace Ashgrove::Scenes::Notice {

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::Notice

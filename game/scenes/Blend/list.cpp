/*
 * Enters the two blending screens, and the components that their views are made of, in the given
 * catalogue.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/Blend/Confirm/Control.h"
#include "game/scenes/Blend/Control.h"

namespace Ashgrove::Scenes::Blend {

void list(Catalogue& all) {
    all.screen<Control>();
    all.screen<Confirm::Control>();
    all.components<View, ListView, RawView, Confirm::View>();
}

}  // namespace Ashgrove::Scenes::Blend

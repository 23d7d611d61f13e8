/*
 * Registers the logo screen and its view component with the catalogue passed in.
 */
#include "engine/canvas/Button.h"
#include "game/common/scene/Catalogue.h"
#include "game/scenes/Logo/Control.h"
#include "game/scenes/Logo/View.h"

namespace Ashgrove::Scenes::Logo {

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::Logo

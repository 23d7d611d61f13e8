/*
 * Registers the loading screen and its view component with the catalogue that the caller passes
 * in.
 */
#include "engine/animation/Animator.h"
#include "engine/canvas/Text.h"
#include "game/common/scene/Catalogue.h"
#include "game/scenes/Load/Control.h"
#include "game/scenes/Load/View.h"

namespace Ashgrove::Scenes::Load {

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::Load

/*
 * Registers the title's screen together with its settings pop-up and the title's view component,
 * so that the catalogue knows all three of them.
 */
#include "engine/animation/Animator.h"
#include "engine/canvas/Button.h"
#include "engine/canvas/RawImage.h"
#include "engine/canvas/Text.h"
#include "game/common/scene/Catalogue.h"
#include "game/scenes/Title/Control.h"
#include "game/scenes/Title/Setting/Control.h"
#include "game/scenes/Title/View.h"

namespace Ashgrove::Scenes::Title {

void list(Catalogue& all) {
    all.screen<Control>();
    all.screen<Setting::Control>();
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::Title

#include "engine/canvas/Button.h"
#include "game/common/scene/Catalogue.h"
#include "game/scenes/Logo/Control.h"
#include "game/scenes/Logo/View.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::Logo {

void list(Catalogue& all) {
    all.screen<Control, Argument>();
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::Logo

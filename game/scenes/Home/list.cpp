#include "engine/canvas/Button.h"
#include "engine/canvas/Text.h"
#include "game/common/scene/Catalogue.h"
#include "game/scenes/Home/Control.h"
#include "game/scenes/Home/View.h"

namespace Ashgrove::Scenes::Home {

void list(Catalogue& all) {
    all.scene<Scene, Control>("Home");
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::Home

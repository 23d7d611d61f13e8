/*
 * Registers the enhancing screen, the growth steps for its feature and its view components.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/Enhance/Control.h"

namespace Ashgrove::Scenes::Enhance {

void list(Catalogue& all) {
    all.screen<Control>();
    Game::Growth::listSteps(all, feature);
    all.components<View, ResultPanel>();
}

}  // namespace Ashgrove::Scenes::Enhance

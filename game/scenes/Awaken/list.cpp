/*
 * Lists the awakening screen, the steps of its feature and its view components in the catalogue.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/Awaken/Control.h"

namespace Ashgrove::Scenes::Awaken {

void list(Catalogue& all) {
    all.screen<Control>();
    Game::Growth::listSteps(all, feature);
    all.components<View, ItemView, ConfirmPanel, ResultPanel>();
}

}  // namespace Ashgrove::Scenes::Awaken

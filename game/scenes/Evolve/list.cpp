/*
 * Registers the evolving screen, its growth steps, the campaign card's screen and the view
 * components.
 */
#include "game/common/scene/Catalogue.h"
#include "game/scenes/Evolve/Control.h"
#include "game/scenes/Evolve/LimitedBonus.h"

namespace Ashgrove::Scenes::Evolve {

void list(Catalogue& all) {
    all.screen<Control>();
    Game::Growth::listSteps(all, feature);
    all.screen<LimitedBonus>();
    all.components<View, ResultPanel>();
}

}  // namespace Ashgrove::Scenes::Evolve

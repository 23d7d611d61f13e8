#include "game/common/scene/Catalogue.h"
#include "game/scenes/Evolve/Control.h"
#include "game/scenes/Evolve/LimitedBonus.h"

namespace Ashgrove::Scenes::Evolve {

void list(Catalogue& all) {
    all.screen<Control>(feature.scene);
    Game::Growth::listSteps(all, feature);
    all.screen<LimitedBonus>("Evolve.EvolveLimitedBonus");
    all.components<View, ResultPanel>();
}

}  // namespace Ashgrove::Scenes::Evolve

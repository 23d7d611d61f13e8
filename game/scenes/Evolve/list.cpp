#include "game/common/scene/Catalogue.h"
#include "game/scenes/Evolve/Control.h"
#include "game/scenes/Evolve/LimitedBonus.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::Evolve {

void list(Catalogue& all) {
    all.screen<Control, Argument>();
    Game::Growth::listSteps(all, feature);
    all.screen<LimitedBonus, LimitedBonus::Argument>();
    all.components<View, ResultPanel>();
}

}  // namespace Ashgrove::Scenes::Evolve

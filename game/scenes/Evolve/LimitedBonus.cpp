/*
 * Presents the stamped card, then, if still in control, rewinds to the evolving screen and leaves
 * when Rewind() returns true.
 */
#include "game/scenes/Evolve/LimitedBonus.h"

#include "game/common/ways/Manager.h"
#include "game/scenes/Evolve/Control.h"

namespace Ashgrove::Scenes::Evolve {

Routine LimitedBonus::begin() {
    co_await view_->present(*argument()->card);
    if (isInControl() && Sys::Scene::Manager::Rewind({feature.screen()})) leave();
}

}  // namespace Ashgrove::Scenes::Evolve

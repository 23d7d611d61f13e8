#include "game/scenes/Evolve/LimitedBonus.h"

#include "game/common/ways/Manager.h"

namespace Ashgrove::Scenes::Evolve {

Routine LimitedBonus::begin() {
    co_await view_->present(*argument<Http::LoginBonus::SCLoginBonusLimited>());
    if (isInControl()) Sys::Scene::Manager::BackTo({"Evolve"});
}

}  // namespace Ashgrove::Scenes::Evolve

#include "game/battle/hud/party/SystemBar.h"

#include "game/battle/hud/parts/pictures.h"
#include "game/common/ui/ImageLoader.h"

namespace Ashgrove::Scenes::Battle::UI {

void SystemBar::dress(const State& state) {
    if (state_ == state) return;
    if (const std::string face = summonerFace(state.summoner);
        !face.empty() && (!state_ || state_->summoner != state.summoner))
        Common::UI::ImageLoader::Request(rimgSummoner, face);
    state_ = state;
    menuLabel->setActive(!state.isAuto);
    menuLabel->getOrAdd<engine::CanvasGroup>()->setAlpha(state.canOpenMenu ? 1 : 0.4f);
    btnSituation->node().setActive(state.isAuto);
    autoOn->setActive(state.isAuto);
    autoLock->setActive(state.isAutoLocked);
    speedOn->setActive(state.speed != GameSpeed::Normal);
    speedLock->setActive(state.isSpeedLocked);
    txtSpeed->setText("×" + std::to_string(int(state.speed) + 1));
}

}  // namespace Ashgrove::Scenes::Battle::UI

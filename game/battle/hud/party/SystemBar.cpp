/*
 * Brings the bar in line with a State, and does nothing when it equals the one applied last.
 * state_ is empty at first, so the first call always goes through.
 */
#include "game/battle/hud/party/SystemBar.h"

#include "game/battle/hud/parts/pictures.h"
#include "game/common/ui/ImageLoader.h"

namespace Ashgrove::Scenes::Battle::UI {

void SystemBar::dress(const State& state) {
    if (state_ == state) return;
    // Compared before state_ is overwritten, so the picture is requested just for a new summoner;
    // an unknown one leaves the old picture standing.
    if (const std::string figure = summonerFigure(state.summoner);
        !figure.empty() && (!state_ || state_->summoner != state.summoner))
        Common::UI::ImageLoader::Request(rimgSummoner, figure);
    state_ = state;
    portrait->show(state.hasSummoner);
    menuKey->show(state.hasMenu);
    menuLabel->getOrAdd<engine::CanvasGroup>()->setAlpha(state.canOpenMenu ? 1 : 0.4f);
    btnMenu->node().setActive(state.hasMenu);
    situation->show(state.hasSituation);
    autoOn->setActive(state.isAuto);
    autoLock->setActive(state.isAutoLocked);
    speedOn->setActive(state.speed != GameSpeed::Normal);
    speedLock->setActive(state.isSpeedLocked);
    // The enum's value 0 reads ×1, and 1 reads ×2.
    txtSpeed->setText("×" + std::to_string(int(state.speed) + 1));
}

}  // namespace Ashgrove::Scenes::Battle::UI

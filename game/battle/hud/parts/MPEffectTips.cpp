#include "game/battle/hud/parts/MPEffectTips.h"

namespace Ashgrove::Scenes::Battle::UI {

void MPEffectTips::Play(Gauge::Change change) {
    gauge_ = node().above<Gauge>();
    show(gauge_->moving() < gauge_->goal() ? "recovery" : change == Gauge::Change::Paid ? "use" : "damage");
}

void MPEffectTips::update() {
    if (gauge_) show({});
}

// Those that the gauge has yet to pass play this clip, or go on with their own; the others go out.
void MPEffectTips::show(std::string_view clip) {
    const auto [low, high] = std::minmax({gauge_->moving(), gauge_->goal()});
    const int first = int(std::floor(low * MpPlusMax + 0.01f)), end = int(std::ceil(high * MpPlusMax - 0.01f));
    for (int i = 0; i < int(tips.size()); ++i) {
        const int next = first + (i - first % int(tips.size()) + int(tips.size())) % int(tips.size());
        const auto& tip = tips[size_t(i)];
        if (gauge_->isMoving() && next < end) {
            if (!clip.empty()) tip->play(clip);
        } else if (!tip->state().empty() && tip->state() != "out") {
            tip->play("out");
        }
    }
    if (!gauge_->isMoving()) gauge_ = {};
}

}  // namespace Ashgrove::Scenes::Battle::UI

/*
 * Counts experience up one step per Proc(), level by level, and gives the filled share for
 * drawing.
 */
#include "game/scenes/Result/Gauge.h"

#include <algorithm>

namespace Ashgrove::Scenes::Result {

GaugeProc::GaugeProc(int level, int from, int to, std::vector<int> thresholds, int maxLevel)
    : thresholds_(std::move(thresholds)), level_(level), maxLevel_(maxLevel), from_(from), to_(to), now_(from) {
    constexpr double framesForLevel = 20;
    // For thresholds 100 and 300 the step is (300 - 100) / 20 = 10, and it stays so on later
    // levels.
    step_ = (ceiling() - floor()) / framesForLevel;
    isEnd_ = level >= maxLevel || step_ <= 0;
}

bool GaugeProc::Proc() {
    if (isEnd_) return false;
    now_ = std::min(now_ + step_, to_);
    const bool isNext = now_ >= ceiling();
    if (isNext) {
        // Overshoot is dropped, so one step gains at most one level.
        now_ = thresholds_[++index_];
        ++level_;
    }
    isEnd_ = now_ == to_ || level_ >= maxLevel_ || index_ + 1 == thresholds_.size();
    return isNext;
}

float GaugeProc::shareOf(double exp) const {
    return Next() <= 0 ? 1 : float(std::clamp((exp - floor()) / (ceiling() - floor()), 0.0, 1.0));
}

}  // namespace Ashgrove::Scenes::Result

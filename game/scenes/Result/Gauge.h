#pragma once

#include <vector>

namespace Ashgrove::Scenes::Result {

// Experience as it is counted up on screen, a step in each frame: the first level fills in twenty of them.
class GaugeProc {
public:
    GaugeProc() = default;
    // The thresholds are where the levels begin, from this one on. Counting ends at the last of them.
    GaugeProc(int level, int from, int to, std::vector<int> thresholds, int maxLevel);

    // True when this step has reached a new level.
    bool Proc();

    int Level() const { return level_; }
    bool IsLevelUp() const { return index_ > 0; }
    bool IsEnd() const { return isEnd_; }
    bool isTop() const { return level_ >= maxLevel_; }
    int DiffValue() const { return int(to_ - from_); }
    int Plus() const { return int(now_ - from_); }
    int Next() const { return isTop() ? 0 : int(ceiling() - now_); }
    // How much of the level is filled now, and how much will be.
    float CurrAmount() const { return shareOf(now_); }
    float UpAmount() const { return shareOf(to_); }

private:
    double floor() const { return index_ < thresholds_.size() ? thresholds_[index_] : now_; }
    double ceiling() const { return index_ + 1 < thresholds_.size() ? thresholds_[index_ + 1] : floor(); }
    float shareOf(double exp) const;

    std::vector<int> thresholds_;
    size_t index_ = 0;
    int level_ = 0, maxLevel_ = 0;
    double from_ = 0, to_ = 0, now_ = 0, step_ = 0;
    bool isEnd_ = true;
};

}  // namespace Ashgrove::Scenes::Result

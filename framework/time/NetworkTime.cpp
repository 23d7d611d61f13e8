/*
 * Keeps readings sorted by the server time each gives for the same moment, and lets the middle one
 * lead.
 */
#include "framework/time/NetworkTime.h"

#include "framework/common/gates.h"

namespace ZORNFW::Common::Time {

void NetworkTime::AddResponseTime(int64_t serverTime, float responseInterval, double accesstime) {
    constexpr size_t most = 6;
    samples_.push_back({serverTime, responseInterval, accesstime});
    std::ranges::sort(samples_, {}, [accesstime](const Sample& sample) { return sample.at(accesstime); });
    if (samples_.size() > most) {
        // The seventh reading brings the count back to five, without the earliest and the latest.
        samples_.pop_back();
        samples_.erase(samples_.begin());
    }
    lead_ = samples_[samples_.size() / 2];
    Verbose::Log("the server says ", serverTime, ", the clock ", lead_.at(accesstime));
}

}  // namespace ZORNFW::Common::Time

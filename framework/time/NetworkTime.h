#pragma once

#include <cstdint>
#include <vector>

namespace ZORNFW::Common::Time {

// The server's clock, worked out from the times that its replies carry. It reads the middle one of the last few, so
// that a slow reply doesn't shift it.
class NetworkTime {
public:
    // What the server's clock said, how many seconds the exchange took, and when it ended by the client's own clock.
    void AddResponseTime(int64_t serverTime, float responseInterval, double accesstime);

    bool available() const { return !samples_.empty(); }
    // In Unix milliseconds. Before the first reply it is just the time on the client's own clock.
    int64_t clientTime(double now) const { return lead_.at(now); }

private:
    struct Sample {
        int64_t serverTime = 0;
        float responseInterval = 0;
        double accesstime = 0;
        int64_t at(double now) const {
            return serverTime + int64_t((double(responseInterval) * 0.5 + (now - accesstime)) * 1000);
        }
    };

    std::vector<Sample> samples_;
    Sample lead_;
};

}  // namespace ZORNFW::Common::Time

#pragma once

#include <atomic>
#include <cstdint>

namespace GameServer {

// The time that the world goes by, in Unix milliseconds. It is the machine's until a test stops it.
class Clock {
public:
    static constexpr int64_t second = 1000, minute = 60 * second, hour = 60 * minute, day = 24 * hour;
    static constexpr int64_t dayBegins = 15 * hour;  // in UTC: midnight in Japan

    int64_t now() const;
    // The day's number, and when the next one begins.
    int today() const { return int((now() - dayBegins) / day); }
    int64_t tomorrow() const { return (today() + 1) * day + dayBegins; }

    void stopAt(int64_t time);
    void pass(double seconds);

private:
    std::atomic<bool> isStopped_ = false;
    std::atomic<int64_t> microseconds_ = 0;  // ahead of the machine's time, or of nothing when stopped
};

}  // namespace GameServer

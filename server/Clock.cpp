/*
 * Tells the time as an offset on the machine's clock, or on zero once stopAt() has run, so pass()
 * moves it either way.
 */
#include "server/Clock.h"

#include <chrono>
#include <cmath>

namespace GameServer {

int64_t Clock::now() const {
    using namespace std::chrono;
    const auto machine = duration_cast<milliseconds>(system_clock::now().time_since_epoch());
    return (isStopped_ ? 0 : machine.count()) + microseconds_ / 1000;
}

void Clock::stopAt(int64_t time) {
    isStopped_ = true;
    microseconds_ = time * 1000;
}

void Clock::pass(double seconds) { microseconds_ += std::llround(seconds * 1e6); }

}  // namespace GameServer

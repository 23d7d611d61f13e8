#include "game/common/numbers/RandomWELL.h"

#include <chrono>

namespace Ashgrove::Common {

RandomWELL& RandomWELL::shared() {
    static RandomWELL shared;
    return shared;
}

void RandomWELL::srand(int seed) {
    index_ = 0;
    seed_ = uint32_t(seed) & 0x7FFFFFFF;
    state_[0] = seed_;
    for (uint32_t i = 1; i < state_.size(); ++i) {
        const uint32_t previous = state_[i - 1];
        state_[i] = (1812433253 * (previous ^ previous >> 30) + i) & 0x7FFFFFFF;
    }
}

void RandomWELL::srandUTC() {
    // The server counts ticks of 100 nanoseconds from the year 1.
    using Ticks = std::chrono::duration<int64_t, std::ratio<1, 10'000'000>>;
    constexpr int64_t ticksUntil1970 = 621'355'968'000'000'000;
    const auto now = std::chrono::system_clock::now().time_since_epoch();
    srand(int(ticksUntil1970 + std::chrono::duration_cast<Ticks>(now).count()));
}

// WELL512 by Panneton, L'Ecuyer and Matsumoto, but for one bit of the mask, which the server shares.
uint32_t RandomWELL::rand_() {
    const uint32_t a = state_[index_], b = state_[(index_ + 13) & 15], c = state_[(index_ + 9) & 15];
    const uint32_t z1 = a ^ a << 16 ^ b ^ b << 15;
    const uint32_t z2 = c ^ c >> 11;
    const uint32_t y = state_[index_] = z1 ^ z2;
    index_ = (index_ + 15) & 15;
    const uint32_t z0 = state_[index_];
    return state_[index_] = z0 ^ z0 << 2 ^ z1 << 18 ^ z2 ^ z2 << 28 ^ (y << 5 & 0xDA442D20);
}

int RandomWELL::Range(int min, int max) {
    const auto drawn = int64_t(float(min) + float(max - min) * frand2());
    // The sum can round up to max.
    return int(min < max ? std::min<int64_t>(drawn, max - 1) : drawn);
}

}  // namespace Ashgrove::Common

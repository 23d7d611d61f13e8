#pragma once

#include <cstdint>
#include <random>

namespace engine {

// Uniform random numbers for everything that players and server needn't agree on. A test seeds it.
class Random {
public:
    Random() : Random(std::random_device{}()) {}
    explicit Random(uint32_t seed) : generator_(seed) {}

    void seed(uint32_t seed) { generator_.seed(seed); }

    // From low up to, but not including, high; low when there is nothing between them.
    int range(int low, int high) {
        if (high <= low) return low;
        return int(low + int64_t(uint64_t(generator_()) * uint64_t(int64_t(high) - low) >> 32));
    }
    // From low to high.
    float range(float low, float high) { return low + (high - low) * value(); }
    // From 0 up to, but not including, 1.
    float value() { return float(generator_() >> 8) * 0x1p-24f; }

private:
    std::mt19937 generator_;
};

// The one that the main thread shares.
Random& random();

}  // namespace engine

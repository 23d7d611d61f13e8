#pragma once

#include <array>

namespace engine {

constexpr int fourierSize = 2048;  // samples

// The square of how strongly each frequency is in the samples, from 0 up to half their rate, seen through a window that
// fades at both ends. A tone as loud as can be gives 1.
std::array<float, fourierSize / 2> powersOf(const std::array<float, fourierSize>& samples);

}  // namespace engine

#pragma once

#include <algorithm>
#include <cstdint>
#include <initializer_list>
#include <limits>

// Rounding and percentages as the server does them.
namespace Ashgrove::Utility::Number {

constexpr int percent(int64_t x, int64_t max) { return max ? int(x * 100 / max) : 0; }
constexpr int perdecemmille(int64_t x, int64_t max) { return max ? int(x * 10000 / max) : 0; }

// Toward zero; what doesn't fit becomes the nearest number that does.
constexpr int truncate(float x) {
    using Limits = std::numeric_limits<int>;
    if (x >= 0x1p31f) return Limits::max();
    if (x <= -0x1p31f) return Limits::min();
    return x == x ? int(x) : 0;
}
// To the nearest number, halves upward.
constexpr int roundUp(float x) { return truncate(x + 0.5f); }

// These are in single precision, and cut off at the end.

// So many per cent more.
constexpr int upbyRatio(int value, int percent) {
    return value + truncate(float(value) * 0.01f * float(std::max(percent, 0)));
}
// A price less each of these per cent, one after the other.
constexpr int discounted(int price, std::initializer_list<int> percents) {
    float result = float(price);
    for (const int percent : percents) result *= float(100 - percent) / 100.0f;
    return int(result);
}

}  // namespace Ashgrove::Utility::Number

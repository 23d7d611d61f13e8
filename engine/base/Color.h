/*
 * Holds a colour as four floats and converts it to and from one 32-bit number. The arithmetic
 * works on all four parts, opacity included, and doesn't limit its results, so they can leave the
 * range from 0 to 1; bytes() clamps them.
 */
#pragma once

#include <cstdint>

namespace engine {

// Red, green, blue and opacity, each from 0 to 1.
struct Color {
    float r = 1, g = 1, b = 1, a = 1;

    // One byte for each, red in the lowest.
    uint32_t bytes() const {
        // The added half rounds to the nearest: 0.5 gives 127.5 + 0.5 = 128.
        const auto byte = [](float value) { return uint32_t(value <= 0 ? 0 : value >= 1 ? 255 : value * 255 + 0.5f); };
        return byte(r) | byte(g) << 8 | byte(b) << 16 | byte(a) << 24;
    }

    // Undoes bytes(): a number taken through both comes back unchanged.
    static Color fromBytes(uint32_t bytes) {
        const auto part = [bytes](int shift) { return float(bytes >> shift & 255) / 255; };
        return {part(0), part(8), part(16), part(24)};
    }

    friend bool operator==(const Color&, const Color&) = default;
    friend Color operator+(Color x, Color y) { return {x.r + y.r, x.g + y.g, x.b + y.b, x.a + y.a}; }
    friend Color operator-(Color x, Color y) { return {x.r - y.r, x.g - y.g, x.b - y.b, x.a - y.a}; }
    friend Color operator*(Color x, Color y) { return {x.r * y.r, x.g * y.g, x.b * y.b, x.a * y.a}; }
    friend Color operator*(Color x, float f) { return {x.r * f, x.g * f, x.b * f, x.a * f}; }
    friend Color operator/(Color x, float f) { return {x.r / f, x.g / f, x.b / f, x.a / f}; }
};

inline constexpr Color white{1, 1, 1, 1}, black{0, 0, 0, 1}, clear{0, 0, 0, 0};

}  // namespace engine

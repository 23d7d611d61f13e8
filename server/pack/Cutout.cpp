/*
 * Draws pictures, turned, scaled and faded, into a frame in software. A Cutout holds its picture
 * with colours already multiplied by alpha, and lay blends it over what the frame has. Both keep a
 * pixel as four 16-bit lanes in a uint64_t, so that one multiplication treats all channels;
 * Frame::pixels packs them into bytes at the end.
 */
#include "server/pack/Cutout.h"

#include <algorithm>
#include <cmath>
#include <glm/trigonometric.hpp>

#include "engine/Texture.h"

namespace GameServer::Pack {
namespace {

constexpr uint64_t each = 0x0001000100010001, bytes = 255 * each;

// From a to b, in 256 steps.
uint64_t mix(uint64_t a, uint64_t b, uint32_t share) {
    // A share of 256 gives exactly b. A lane reaches at most 255 * 256 + 128 = 65408, so nothing
    // carries into its neighbour.
    return (a * (256 - share) + b * share + 128 * each) >> 8 & bytes;
}

// No channel gets lighter than light.
uint64_t add(uint64_t a, uint64_t b) {
    // 200 + 100 = 300 sets bit 8 of its lane; 256 - 1 = 255 then fills the low byte, and the mask
    // leaves 255.
    const uint64_t sum = a + b, over = sum & 256 * each;
    return (sum | (over - (over >> 8))) & bytes;
}

// Where a line that rises by a step stays between 0 and an end.
void narrow(float start, float step, float end, int& first, int& last) {
    if (std::abs(step) < 1e-6f) {
        if (start < 0 || start >= end) last = first - 1;
        return;
    }
    const float a = -start / step, b = (end - start) / step;
    // From -2 by steps of 0.5 to an end of 10, this keeps 4 to 24. A line that misses the range
    // ends with last = first - 1, which a second call can still take.
    first = int(std::clamp(std::ceil(std::min(a, b)), float(first), float(last + 1)));
    last = int(std::clamp(std::floor(std::max(a, b)), float(first - 1), float(last)));
}

}  // namespace

const uint32_t* Frame::pixels() {
    packed_.resize(pixels_.size());
    std::ranges::transform(pixels_, packed_.begin(), [](uint64_t pixel) {
        const uint64_t pairs = pixel | pixel >> 8;  // two channels side by side, and the other two
        return uint32_t(pairs & 0xffff) | uint32_t(pairs >> 16 & 0xffff0000);
    });
    return packed_.data();
}

// The border of one empty pixel lets edges fade out when lay blends neighbours.
Cutout::Cutout(const engine::Texture& picture)
    : size_(picture.width() + 2, picture.height() + 2), pixels_(size_t(size_.x * size_.y)) {
    const uint8_t* from = picture.pixels().data();
    for (int y = 1; y + 1 < size_.y; ++y)
        for (int x = 1; x + 1 < size_.x; ++x, from += 4) {
            const uint64_t alpha = from[3], colors = from[0] | uint64_t(from[1]) << 16 | uint64_t(from[2]) << 32;
            // Adding alpha >> 7 stretches 255 to 256, so that opaque colours stay exact.
            pixels_[size_t(y * size_.x + x)] = mix(0, colors, uint32_t(alpha + (alpha >> 7))) | alpha << 48;
        }
}

void Cutout::lay(Frame& frame, const Placement& placement) const {
    const uint32_t alpha = uint32_t(std::clamp(placement.alpha, 0.0f, 1.0f) * 256 + 0.5f);
    if (alpha == 0 || placement.size <= 0) return;
    // From a place in the frame to one in the picture.
    const float angle = glm::radians(placement.turn);
    // One step in the frame is 1 / size steps in the picture: at size 2, half a pixel.
    const glm::vec2 right = glm::vec2(std::cos(angle), -std::sin(angle)) / placement.size, down(-right.y, right.x);
    const glm::vec2 middle = glm::vec2(frame.size_) / 2.0f + placement.at * glm::vec2(1, -1);
    // Each step is off by up to half a 65536th, which after 2000 steps makes about 0.015.
    constexpr float margin = 0.02f;  // more than the steps below are off at their end
    // Blending reads one pixel further right and down, so places must stay below size - 1.
    const glm::vec2 room = glm::vec2(size_ - 1) - 2 * margin;
    const float reach = std::hypot(float(size_.x), float(size_.y)) / 2 * placement.size;
    const int top = std::max(0, int(middle.y - reach)), bottom = std::min(frame.size_.y - 1, int(middle.y + reach) + 1);
    for (int y = top; y <= bottom; ++y) {
        const glm::vec2 start =
            right * (0.5f - middle.x) + down * (float(y) + 0.5f - middle.y) + glm::vec2(size_) / 2.0f - 0.5f;
        int first = 0, last = frame.size_.x - 1;
        narrow(start.x - margin, right.x, room.x, first, last);
        narrow(start.y - margin, right.y, room.y, first, last);
        // In steps of 65536ths.
        const glm::vec2 begin = (start + right * float(first)) * 65536.0f;
        int u = int(begin.x), v = int(begin.y);
        const int du = int(std::lround(right.x * 65536)), dv = int(std::lround(right.y * 65536));
        uint64_t* out = &frame.pixels_[size_t(y * frame.size_.x)];
        for (int x = first; x <= last; ++x, u += du, v += dv) {
            const uint64_t* from = &pixels_[size_t((v >> 16) * size_.x + (u >> 16))];
            if ((from[0] | from[1] | from[size_.x] | from[size_.x + 1]) == 0) continue;
            const uint32_t across = uint32_t(u) >> 8 & 255, along = uint32_t(v) >> 8 & 255;
            uint64_t pixel = mix(mix(from[0], from[1], across), mix(from[size_.x], from[size_.x + 1], across), along);
            if (alpha < 256) pixel = mix(0, pixel, alpha);
            const auto covers = placement.glows ? 0 : uint32_t(pixel >> 48);
            // The frame keeps what the pixel doesn't cover. Glowing ones cover nothing and only
            // add light.
            out[x] = add(pixel, mix(out[x], 0, covers + (covers >> 7)));
        }
    }
}

}  // namespace GameServer::Pack

/*
 * Lays pictures onto a frame with whole-number arithmetic. A Cutout is trimmed and weakened by its
 * opacity once; lay then finds, for each row of the frame, the stretch that falls inside the
 * picture and blends four neighbouring pixels for each place there. The frame holds a pixel as
 * four lanes of 16 bits in one number, and its pixels method packs them into bytes when the
 * picture is wanted.
 */
#include "packer/Cutout.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <cstring>
#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>

#include "engine/assets/Texture.h"

namespace Packing {
namespace {

// Multiplying by the first constant puts a number into all four lanes; the second keeps the low
// byte of each.
constexpr uint64_t each = 0x0001000100010001, bytes = 255 * each;

// From a to b, in 256 steps.
uint64_t mix(uint64_t a, uint64_t b, uint32_t share) {
    // A lane reaches at most 255 * 256 + 128 = 65408, so nothing spills into its neighbour. For
    // example, 200 mixed with 0 at a share of 64 gives (200 * 192 + 128) >> 8 = 150.
    return (a * (256 - share) + b * share + 128 * each) >> 8 & bytes;
}

// Two pixels side by side, for one calculation.
using Pair = uint16_t __attribute__((vector_size(16)));

Pair pair(const uint32_t* pixels) {
    uint8_t channels __attribute__((vector_size(8)));
    std::memcpy(&channels, pixels, sizeof channels);
    return __builtin_convertvector(channels, Pair);
}

// How much of each one counts, in 256 steps from the left one to the right one.
const std::array<Pair, 256> shares = [] {
    std::array<Pair, 256> shares;
    for (uint16_t i = 0; i < 256; ++i)
        for (int channel = 0; channel < 4; ++channel) {
            // The two weights add up to 256, as mix has them too: for 64 the left pixel counts 192
            // and the right one 64.
            shares[i][channel] = uint16_t(256 - i);
            shares[i][channel + 4] = i;
        }
    return shares;
}();

// Between four pixels, of which the lower two are a row further on.
uint64_t between(const uint32_t* from, int row, uint32_t across, uint32_t along) {
    // The rows are blended first and brought back to bytes, so that the second weighing fits into
    // 16 bits again.
    const Pair column = (pair(from) * uint16_t(256 - along) + pair(from + row) * uint16_t(along) + uint16_t(128)) >> 8;
    uint64_t halves[2];
    const Pair weighed = column * shares[across];
    std::memcpy(halves, &weighed, sizeof halves);
    return (halves[0] + halves[1] + 128 * each) >> 8 & bytes;
}

// No channel gets lighter than light.
uint64_t add(uint64_t a, uint64_t b) {
    // Two bytes add up to 510 at most, so an overflow shows as bit 8 of its lane. Taking 1 from
    // that 256 leaves 255, which fills the lane: 200 + 100 becomes 255.
    const uint64_t sum = a + b, over = sum & 256 * each;
    return (sum | (over - (over >> 8))) & bytes;
}

// Where a line that rises by a step stays between 0 and an end.
void narrow(float start, float step, float end, int& first, int& last) {
    // A nearly level line is inside everywhere or nowhere, and dividing by its step would give
    // useless ends. An empty range has its last place just before its first.
    if (std::abs(step) < 1e-6f) {
        if (start < 0 || start >= end) last = first - 1;
        return;
    }
    const float a = -start / step, b = (end - start) / step;
    // Clamping comes before the conversion, because a float too large for an int has no defined
    // result. For a start of 5, a step of -0.5 and an end of 20 the line stays inside from -30 to
    // 10, so a range from 0 to 99 becomes 0 to 10.
    first = int(std::clamp(std::ceil(std::min(a, b)), float(first), float(last + 1)));
    last = int(std::clamp(std::floor(std::max(a, b)), float(first - 1), float(last)));
}

}  // namespace

const uint32_t* Frame::pixels() {
    // The buffer is used again, so the next call overwrites what an earlier pointer shows.
    packed_.resize(pixels_.size());
    std::ranges::transform(pixels_, packed_.begin(), [](uint64_t pixel) {
        const uint64_t pairs = pixel | pixel >> 8;  // two channels side by side, and the other two
        return uint32_t(pairs & 0xffff) | uint32_t(pairs >> 16 & 0xffff0000);
    });
    return packed_.data();
}

Cutout::Cutout(const engine::Texture& picture) {
    const uint8_t* from = picture.pixels().data();
    const glm::ivec2 whole(picture.width(), picture.height());
    const auto at = [&](int x, int y) { return from + size_t(y * whole.x + x) * 4; };
    glm::ivec2 low = whole, high(0);
    for (int y = 0; y < whole.y; ++y)
        for (int x = 0; x < whole.x; ++x)
            if (at(x, y)[3] > 0) low = glm::min(low, {x, y}), high = glm::max(high, {x + 1, y + 1});
    // In a wholly clear picture no pixel has moved the corners; this makes the part empty, and
    // only the border of 2 by 2 pixels remains.
    high = glm::max(high, low);
    // The border shifts everything by one pixel. With a width of 100 and visible columns 20 to 59,
    // the middle lies at 50 - 20 + 1 = 31 and the new width is 42.
    middle_ = glm::vec2(whole) / 2.0f - glm::vec2(low) + 1.0f;
    size_ = high - low + 2;
    pixels_.resize(size_t(size_.x * size_.y));
    for (int y = low.y; y < high.y; ++y)
        for (int x = low.x; x < high.x; ++x) {
            const uint8_t* pixel = at(x, y);
            const uint32_t alpha = pixel[3];
            uint32_t& made = pixels_[size_t((y - low.y + 1) * size_.x + x - low.x + 1)];
            // Weakened colours can be blended with clear neighbours without the hidden colour of
            // those showing at the edges. A channel of 200 at an opacity of 128 becomes 100.
            for (int channel = 0; channel < 3; ++channel) made |= (pixel[channel] * alpha + 127) / 255 << 8 * channel;
            made |= alpha << 24;
        }
}

void Cutout::lay(Frame& frame, const Placement& placement) const {
    const uint32_t alpha = uint32_t(std::clamp(placement.alpha, 0.0f, 1.0f) * 256 + 0.5f);
    if (alpha == 0 || placement.size <= 0) return;
    // From a place in the frame to one in the picture.
    const float angle = glm::radians(placement.turn);
    // These steps go the opposite way to the placement: at double size, one pixel in the frame is
    // half a pixel in the picture.
    const glm::vec2 right = glm::vec2(std::cos(angle), -std::sin(angle)) / placement.size, down(-right.y, right.x);
    const glm::vec2 middle = glm::vec2(frame.size_) / 2.0f + placement.at * glm::vec2(1, -1);
    constexpr float margin = 0.02f;  // more than the steps below are off at their end
    const glm::vec2 room = glm::vec2(size_ - 1) - 2 * margin;
    // The farthest corner from the middle bounds the rows that can be touched, whatever the turn.
    const float reach = glm::length(glm::max(middle_, glm::vec2(size_) - middle_)) * placement.size;
    const int top = std::max(0, int(middle.y - reach)), bottom = std::min(frame.size_.y - 1, int(middle.y + reach) + 1);
    for (int y = top; y <= bottom; ++y) {
        // The halves make pixel centres meet: an unturned picture in its own size, with both
        // middles on the same grid, is read at whole places.
        const glm::vec2 start = right * (0.5f - middle.x) + down * (float(y) + 0.5f - middle.y) + middle_ - 0.5f;
        int first = 0, last = frame.size_.x - 1;
        // Both coordinates must end up between 0 and the size less one, as the pixels to the right
        // and below are read too.
        narrow(start.x - margin, right.x, room.x, first, last);
        narrow(start.y - margin, right.y, room.y, first, last);
        // In steps of 65536ths.
        const glm::vec2 begin = (start + right * float(first)) * 65536.0f;
        // The upper 16 bits are the pixel and the next 8 its share: 98304 stands for 1.5, so pixel
        // 1 and a share of 128.
        int u = int(begin.x), v = int(begin.y);
        const int du = int(std::lround(right.x * 65536)), dv = int(std::lround(right.y * 65536));
        uint64_t* out = &frame.pixels_[size_t(y * frame.size_.x)];
        for (int x = first; x <= last; ++x, u += du, v += dv) {
            const uint32_t* from = &pixels_[size_t((v >> 16) * size_.x + (u >> 16))];
            if ((from[0] | from[1] | from[size_.x] | from[size_.x + 1]) == 0) continue;
            const uint32_t across = uint32_t(u) >> 8 & 255, along = uint32_t(v) >> 8 & 255;
            uint64_t pixel = between(from, size_.x, across, along);
            if (alpha < 256) pixel = mix(0, pixel, alpha);
            const auto covers = placement.glows ? 0 : uint32_t(pixel >> 48);
            // What is there fades by the new pixel's opacity, then the new one is added. The shift
            // stretches 255 to 256, a full share; with glows the old light stays whole.
            out[x] = covers == 255 ? pixel : add(pixel, mix(out[x], 0, covers + (covers >> 7)));
        }
    }
}

}  // namespace Packing

#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// A picture in memory: rows from top to bottom, four bytes (red, green, blue, opacity) a pixel, or a single one, the
// opacity of white. The renderer copies it to the GPU when it is first drawn, and again after a change; without a GPU
// it stays what it is.
class Texture {
public:
    Texture(int width, int height) : Texture(width, height, std::vector<uint8_t>(size_t(width) * height * 4)) {}
    Texture(int width, int height, std::vector<uint8_t> pixels)
        : width_(width), height_(height), pixels_(std::move(pixels)) {}

    // From the bytes of a PNG or JPEG file; none when they are no picture.
    static std::shared_ptr<Texture> decode(std::string_view file);
    // As a PNG file.
    std::string encode() const;

    int width() const { return width_; }
    int height() const { return height_; }
    int bytesPerPixel() const { return int(pixels_.size() / (size_t(width_) * size_t(height_))); }
    const std::vector<uint8_t>& pixels() const { return pixels_; }
    // For writing; counts as a change.
    std::vector<uint8_t>& change() {
        rows_.clear();
        wholeVersion_ = ++version_;
        return pixels_;
    }
    // The same, for who writes to a few rows only.
    std::vector<uint8_t>& change(int top, int bottom) {
        rows_.push_back({top, bottom});
        ++version_;
        return pixels_;
    }
    uint32_t version() const { return version_; }
    struct Rows {
        int top, bottom;
    };
    Rows changedSince(uint32_t version) const;

    bool smooth = true;    // between pixels
    bool repeat = false;   // beyond the edges
    bool shrinks = false;  // looks good much smaller than it is, as things in the distance do
    bool recedes = false;  // is seen along its surface, as floors are

    mutable std::shared_ptr<void> device;  // the renderer's own copy

private:
    int width_, height_;
    std::vector<uint8_t> pixels_;
    uint32_t version_ = 1, wholeVersion_ = 1;
    std::vector<Rows> rows_;  // changed by each version after the last one that changed all
};

}  // namespace engine

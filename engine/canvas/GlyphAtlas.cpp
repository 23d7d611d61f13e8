/*
 * Packs glyphs into a square texture in rows called shelves, filled from left to right and stacked
 * without gaps; nothing is freed singly, only all at once by clear(), which doubles the side up to
 * 4096.
 */
#include "engine/canvas/GlyphAtlas.h"

#include "engine/assets/Texture.h"

namespace engine {
namespace {

std::shared_ptr<Texture> blank(int size) {
    return std::make_shared<Texture>(size, size, std::vector<uint8_t>(size_t(size) * size_t(size)));
}

}  // namespace

GlyphAtlas::GlyphAtlas() : texture_(blank(1024)) {}

void GlyphAtlas::clear() {
    texture_ = blank(std::min(texture_->width() * 2, 4096));
    shelves_.clear();
}

std::optional<Rect> GlyphAtlas::add(glm::ivec2 size, std::span<const uint8_t> opacities) {
    const int width = texture_->width();
    Shelf* shelf = nullptr;
    int bottom = 0;
    for (Shelf& one : shelves_) {
        bottom = one.y + one.height;
        // A glyph must fill at least three quarters of the height, so a shelf of 16 takes heights
        // 12 to 16; the lowest fitting shelf wins.
        const bool fits = size.y <= one.height && size.x <= width - one.used && size.y * 4 >= one.height * 3;
        if (fits && (!shelf || one.height < shelf->height)) shelf = &one;
    }
    if (!shelf) {
        // Rounded up to a multiple of 4, 13 to 16, so that glyphs of similar height can share it.
        const int height = (size.y + 3) / 4 * 4;
        if (size.x > width || bottom + height > width) return {};
        shelf = &shelves_.emplace_back(Shelf{bottom, height, 0});
    }
    std::vector<uint8_t>& pixels = texture_->change(shelf->y, shelf->y + size.y);
    for (int y = 0; y < size.y; ++y)
        std::copy_n(&opacities[size_t(y) * size.x], size.x, &pixels[size_t(shelf->y + y) * width + shelf->used]);
    const glm::vec2 corner(shelf->used, shelf->y);
    shelf->used += size.x;
    return Rect{corner / float(width), (corner + glm::vec2(size)) / float(width)};
}

}  // namespace engine

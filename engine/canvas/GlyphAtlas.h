#pragma once

#include <memory>
#include <optional>
#include <span>
#include <vector>

#include "engine/base/Rect.h"

namespace engine {

class Texture;

// The texture on which the glyphs of all texts are drawn, so that many texts can be shown in one go.
class GlyphAtlas {
public:
    GlyphAtlas();

    const std::shared_ptr<Texture>& texture() const { return texture_; }
    // Copies a glyph's opacities into free room and says where it went, in parts of the texture. None when there is no
    // room: then clear it.
    std::optional<Rect> add(glm::ivec2 size, std::span<const uint8_t> opacities);
    // Forgets all glyphs, and takes a larger texture as long as that is reasonable.
    void clear();

private:
    struct Shelf {
        int y, height, used;
    };

    std::shared_ptr<Texture> texture_;
    std::vector<Shelf> shelves_;
};

}  // namespace engine

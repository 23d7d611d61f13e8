#pragma once

#include <glm/vec2.hpp>
#include <memory>

#include "engine/base/Rect.h"

namespace engine {

class Texture;

// A named piece of a texture, as an image on a canvas shows it.
struct Sprite {
    std::shared_ptr<Texture> texture;
    Rect area;                                       // in pixels, y down
    float left = 0, bottom = 0, right = 0, top = 0;  // in pixels: borders that a nine-slice image doesn't stretch
    float pixelsPerUnit = 1;                         // pictures drawn for fine screens have more than one
    glm::vec2 size() const { return area.size() / pixelsPerUnit; }  // on the canvas
};

}  // namespace engine

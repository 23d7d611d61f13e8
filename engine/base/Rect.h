#pragma once

#include <glm/vec2.hpp>

namespace engine {

struct Rect {
    glm::vec2 min{0}, max{0};
    friend bool operator==(const Rect&, const Rect&) = default;
    glm::vec2 size() const { return max - min; }
    glm::vec2 center() const { return (min + max) * 0.5f; }
    bool contains(glm::vec2 point) const {
        return point.x >= min.x && point.y >= min.y && point.x < max.x && point.y < max.y;
    }
};

}  // namespace engine

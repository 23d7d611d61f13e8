#pragma once

#include <glm/vec2.hpp>

namespace engine {

// Where something lies in a rectangle that is larger than it.
enum class Align {
    UpperLeft,
    UpperCenter,
    UpperRight,
    MiddleLeft,
    MiddleCenter,
    MiddleRight,
    LowerLeft,
    LowerCenter,
    LowerRight
};

// How much of the free space lies left of it and below it, from 0 to 1.
inline glm::vec2 share(Align align) { return {float(int(align) % 3) / 2, 1 - float(int(align) / 3) / 2}; }

}  // namespace engine

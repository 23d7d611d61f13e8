#pragma once

#include <memory>

#include "engine/Color.h"

namespace engine {

class Material;

// What surrounds everything in space: each world has one, World::part<Environment>().
struct Environment {
    // The light that comes from everywhere, from above and from below.
    Color above{0.45f, 0.5f, 0.6f}, below{0.2f, 0.18f, 0.18f};
    std::shared_ptr<Material> sky;  // for cameras that clear with it

    // Starts at one distance and hides everything from the other on; none when they are the same.
    Color fog = black;
    float fogStart = 0, fogEnd = 0;
};

}  // namespace engine

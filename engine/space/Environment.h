#pragma once

#include <memory>

#include "engine/base/Color.h"
#include "engine/world/Component.h"
#include "engine/world/Listed.h"

namespace engine {

class Material;

// What surrounds everything in space. Scenes bring their own; the one that was made last is in use.
class Environment : public Component {
public:
    // The light that comes from everywhere, from above and from below, also where there is no environment.
    static constexpr Color usualAbove{0.45f, 0.5f, 0.6f}, usualBelow{0.2f, 0.18f, 0.18f};
    Color above = usualAbove, below = usualBelow;
    std::shared_ptr<Material> sky;  // for cameras that clear with it

    // Starts at one distance and hides everything from the other on; none when they are the same.
    Color fog = black;
    float fogStart = 0, fogEnd = 0;
    // Or it thickens with every metre, or with their square.
    float fogDensity = 0;
    bool fogSquared = false;

    static Ref<Environment> current();

private:
    Listed<Environment> listed_{this};
};

}  // namespace engine

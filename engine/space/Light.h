#pragma once

#include "engine/base/Color.h"
#include "engine/world/Component.h"
#include "engine/world/Listed.h"

namespace engine {

// The sun or lamp that shines on everything from far away, along its node's forward axis. One is in use: the first.
class Light : public Component {
public:
    Color color = white;
    float intensity = 1;

private:
    Listed<Light> listed_{this};
};

}  // namespace engine

#pragma once

#include "engine/base/Color.h"
#include "engine/world/Component.h"
#include "engine/world/Listed.h"

namespace engine {

// What shines on things in space: a sun from far away, along its node's forward axis; or with a reach, a lamp at its
// node, whose light ends that many metres away. Of a camera's suns the first is in use.
class Light : public Component {
public:
    Color color = white;
    float intensity = 1;
    float reach = 0;
    Color shadow = clear;  // what covers the ground where the sun doesn't get; a clear one casts none

private:
    Listed<Light> listed_{this};
};

}  // namespace engine

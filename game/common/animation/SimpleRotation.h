#pragma once

#include "engine/base/angles.h"
#include "engine/base/fields.h"
#include "engine/world/Component.h"
#include "engine/world/Node.h"
#include "engine/world/World.h"

namespace Ashgrove::Common::Animation {

// Turns its node about its own axes, for ever.
class SimpleRotation : public engine::Component {
protected:
    void update() override {
        const glm::vec3 speed(RotateX, RotateY, RotateZ);
        node().setLocalRotation(node().localRotation() * engine::fromDegrees(speed * engine::frameTime().delta));
    }

private:
    float RotateX = 0, RotateY = 0, RotateZ = 0;  // degrees per second
    FIELDS(RotateX, RotateY, RotateZ)
};

}  // namespace Ashgrove::Common::Animation

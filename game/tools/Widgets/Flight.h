#pragma once

#include "engine/world/Node.h"
#include "engine/world/World.h"
#include "game/common/animation/Spline.h"

namespace Ashgrove::Scenes::Widgets {

// Has its node fly smoothly through some points, round after round.
class Flight : public engine::Component {
public:
    std::vector<glm::vec2> points;
    float speed = 1;  // points a second

protected:
    void update() override {
        const Utility::Spline way(points);
        const float place = std::fmod(float(engine::frameTime().time) * speed, way.Length());
        node().setLocalPosition(glm::vec3(way.GetPoint(place), 0));
    }
};

}  // namespace Ashgrove::Scenes::Widgets

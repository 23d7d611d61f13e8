#pragma once

#include <glm/gtc/quaternion.hpp>
#include <glm/vec3.hpp>

namespace Ashgrove::Scenes::Battle {

// Where the camera stands in the battle's own space, and how much it sees from bottom to top, in degrees.
struct CameraPose {
    glm::vec3 position{0};
    glm::quat rotation{1, 0, 0, 0};
    float fieldOfView = 60;

    // Upright; not turned at all when both points are the same.
    static glm::quat looking(glm::vec3 from, glm::vec3 to) {
        const glm::vec3 way = to - from;
        return glm::dot(way, way) < 1e-6f ? glm::quat(1, 0, 0, 0)
                                          : glm::quatLookAtLH(glm::normalize(way), glm::vec3(0, 1, 0));
    }
    static CameraPose between(const CameraPose& from, const CameraPose& to, float share) {
        return {glm::mix(from.position, to.position, share), glm::slerp(from.rotation, to.rotation, share),
                glm::mix(from.fieldOfView, to.fieldOfView, share)};
    }
};

}  // namespace Ashgrove::Scenes::Battle

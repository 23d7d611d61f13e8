#include "engine/base/angles.h"

namespace engine {

glm::quat fromDegrees(glm::vec3 angles) {
    const glm::vec3 a = glm::radians(angles);
    return glm::angleAxis(a.y, glm::vec3(0, 1, 0)) * glm::angleAxis(a.x, glm::vec3(1, 0, 0)) *
           glm::angleAxis(a.z, glm::vec3(0, 0, 1));
}

glm::vec3 toDegrees(glm::quat rotation) {
    const glm::mat3 m = glm::mat3_cast(rotation);  // columns
    const float sine = std::clamp(-m[2][1], -1.0f, 1.0f);
    // Straight up or down, only the sum of the other two is known.
    const glm::vec3 radians = std::abs(sine) > 0.99999f ? glm::vec3(std::asin(sine), std::atan2(-m[0][2], m[0][0]), 0)
                                                        : glm::vec3(std::asin(sine), std::atan2(m[2][0], m[2][2]),
                                                                    std::atan2(m[0][1], m[1][1]));
    return glm::degrees(radians);
}

}  // namespace engine

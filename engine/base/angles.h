#pragma once

#include <glm/gtc/quaternion.hpp>

namespace engine {

// Turns as three angles in degrees: about z first, then x, then y.
glm::quat fromDegrees(glm::vec3 angles);
glm::vec3 toDegrees(glm::quat rotation);

}  // namespace engine

#pragma once

#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

#include "engine/base/fields.h"
#include "engine/world/Component.h"
#include "engine/world/Listed.h"

namespace engine {

class Camera;

// A box around something in space, by which a finger finds it.
class Collider : public Component {
public:
    glm::vec3 center{0}, size{1};  // in the node's own space
    FIELDS(center, size)

    // The node with the nearest box under a point of the camera's picture; none if there is no box.
    static Ref<Node> under(const Camera& camera, glm::vec2 point);

private:
    // How much of the way from one point to another lies before the box; above 1 if the way misses it.
    float distance(glm::vec3 from, glm::vec3 to) const;

    Listed<Collider> listed_{this};
};

}  // namespace engine

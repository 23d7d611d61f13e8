#include "engine/space/Collider.h"

#include "engine/space/Camera.h"
#include "engine/world/Node.h"

namespace engine {

float Collider::distance(glm::vec3 from, glm::vec3 to) const {
    from = node().toLocal(from) - center;
    const glm::vec3 way = node().toLocal(to) - center - from;
    float enter = 0, leave = 1;
    for (int axis = 0; axis < 3; ++axis) {
        // A way along the box divides by zero: it is then infinitely far from both faces, on the same side or not.
        const float a = (-size[axis] / 2 - from[axis]) / way[axis], b = (size[axis] / 2 - from[axis]) / way[axis];
        enter = std::max(enter, std::min(a, b));
        leave = std::min(leave, std::max(a, b));
    }
    return enter <= leave ? enter : 2;
}

Ref<Node> Collider::under(const Camera& camera, glm::vec2 point) {
    const glm::vec3 from = camera.toWorld({point, camera.near}), to = camera.toWorld({point, camera.far});
    Ref<Node> nearest;
    float least = 1;
    for (const Collider* collider : Listed<Collider>::all()) {
        const float distance = collider->isLive() ? collider->distance(from, to) : 2;
        if (distance > least) continue;
        least = distance;
        nearest = &collider->node();
    }
    return nearest;
}

}  // namespace engine

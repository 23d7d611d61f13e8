/*
 * Finds the main camera and converts between the world and the pixels of the target. The matrices
 * are computed anew at each call from the node and the camera's fields, so a change counts at
 * once. toScreen() and toWorld() undo each other, and must keep the same origin and the same
 * meaning of the third number.
 */
#include "engine/space/Camera.h"

#include <glm/gtc/matrix_transform.hpp>

#include "engine/device/Screen.h"
#include "engine/space/RenderTexture.h"
#include "engine/world/Node.h"

namespace engine {

Ref<Camera> Camera::main() {
    for (const Ref<Node>& node : World::current().findAllByTag(mainTag))
        if (const auto camera = node->get<Camera>(); camera && camera->isLive()) return camera;
    return {};
}

// Layers of 5 see the layers 0 and 2.
bool Camera::sees(const Node& node) const { return layers >> node.layer() & 1; }

glm::vec2 Camera::pixelSize() const {
    const glm::vec2 whole = target ? glm::vec2(target->width(), target->height()) : glm::vec2(screen().size);
    // At least one pixel each way, so aspect() doesn't divide by zero.
    return glm::max(whole * viewport.size(), 1.0f);
}

float Camera::aspect() const { return pixelSize().x / pixelSize().y; }

glm::mat4 Camera::view() const {
    // Moves first and then turns back; the node's scale is left out.
    return glm::mat4_cast(glm::inverse(node().rotation())) * glm::translate(glm::mat4(1), -node().position());
}

glm::mat4 Camera::projection() const {
    if (!orthographic) return glm::perspectiveLH_NO(glm::radians(fieldOfView), aspect(), near, far);
    const glm::vec2 half(halfHeight * aspect(), halfHeight);
    return glm::orthoLH_NO(-half.x, half.x, -half.y, half.y, near, far);
}

glm::vec3 Camera::toScreen(glm::vec3 world) const {
    const glm::vec4 seen = view() * glm::vec4(world, 1);
    const glm::vec4 clip = projection() * seen;
    // Dividing by the viewport's size gives back the whole target: 400 pixels that fill the right
    // half of 800 start at 400.
    const glm::vec2 origin = pixelSize() / viewport.size() * viewport.min;
    return {origin + (glm::vec2(clip) / clip.w * 0.5f + 0.5f) * pixelSize(), seen.z};
}

glm::vec3 Camera::toWorld(glm::vec3 screen) const {
    const glm::vec2 origin = pixelSize() / viewport.size() * viewport.min;
    const glm::vec2 place = (glm::vec2(screen) - origin) / pixelSize() * 2.0f - 1.0f;  // from -1 to 1
    const glm::mat4 projection = this->projection();
    // Undoes the perspective's division by distance. With a field of 90 degrees, a point on the
    // upper edge at distance 10 lies 10 above the axis.
    const float w = orthographic ? 1 : screen.z;
    return glm::vec3(glm::inverse(view()) *
                     glm::vec4(place.x * w / projection[0][0], place.y * w / projection[1][1], screen.z, 1));
}

}  // namespace engine

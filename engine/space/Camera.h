#pragma once

#include <glm/mat4x4.hpp>
#include <glm/vec3.hpp>
#include <memory>
#include <string_view>

#include "engine/base/Color.h"
#include "engine/base/Event.h"
#include "engine/world/Component.h"
#include "engine/world/Listed.h"
#include "engine/world/RectTransform.h"

namespace engine {

class Compositor;
class RenderTexture;

// Looks along its node's forward axis, and draws what it sees on the screen or into a texture.
//
// Points of the picture are pixels from its bottom left, with the distance along the camera's axis as third number.
class Camera : public Component {
public:
    static constexpr const char* mainTag = "MainCamera";
    static Ref<Camera> main();

    float depth = 0;                        // lower ones draw first, equal ones in the order in which they were made
    uint32_t layers = ~0u;                  // a bit for each that it sees
    std::shared_ptr<RenderTexture> target;  // none is the screen
    Rect viewport{{0, 0}, {1, 1}};          // the part of the target that it fills
    enum class Clear { Sky, Color, Depth, Nothing } clear = Clear::Color;  // what goes before it draws
    friend constexpr std::string_view valueNames(Clear) { return "sky, color, depth, nothing"; }
    Color background = black;
    bool smooth = false;  // figures have smooth edges, for some more work; a texture brings its own samples

    bool orthographic = false;
    float halfHeight = 5;    // of what an orthographic camera sees
    float fieldOfView = 60;  // from bottom to top, in degrees
    float near = 0.3f, far = 1000;

    Event<Compositor&> onDrawn;

    bool sees(const Node& node) const;
    // In pixels; the target's own area that it fills.
    glm::vec2 pixelSize() const;
    float aspect() const;
    glm::mat4 view() const;
    glm::mat4 projection() const;

    glm::vec3 toScreen(glm::vec3 world) const;
    glm::vec3 toWorld(glm::vec3 screen) const;

private:
    Listed<Camera> listed_{this};
};

}  // namespace engine

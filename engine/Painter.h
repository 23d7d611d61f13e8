#pragma once

#include <glm/mat4x4.hpp>

namespace engine {

class Camera;
struct CanvasMesh;

// Draws for one camera. The OpenGL renderer gives one to each Renderable; a test may hand in its own.
class Painter {
public:
    virtual ~Painter() = default;

    // None for what lies on top of all cameras' pictures.
    virtual const Camera* camera() const = 0;
    virtual const glm::mat4& view() const = 0;
    virtual const glm::mat4& projection() const = 0;
    virtual void canvas(const CanvasMesh& mesh, const glm::mat4& world) = 0;
};

}  // namespace engine

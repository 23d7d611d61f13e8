#pragma once

#include <glm/mat4x4.hpp>
#include <memory>
#include <span>

namespace engine {

class Camera;
struct CanvasMesh;
class Material;
struct Mesh;

// Draws for one camera. The OpenGL renderer gives one to each Renderable; a test may hand in its own. What it is given
// must stay there until the camera has finished.
class Painter {
public:
    virtual ~Painter() = default;

    // None for what lies on top of all cameras' pictures.
    virtual const Camera* camera() const = 0;
    virtual const glm::mat4& view() const = 0;
    virtual const glm::mat4& projection() const = 0;
    virtual void canvas(const CanvasMesh& mesh, const glm::mat4& world) = 0;
    // A material for each part of the mesh; the last one also serves those that are left. With bones the vertices
    // follow those, and otherwise the world matrix.
    virtual void mesh(const Mesh& mesh, std::span<const std::shared_ptr<Material>> materials, const glm::mat4& world,
                      std::span<const glm::mat4> bones = {}) = 0;
};

}  // namespace engine

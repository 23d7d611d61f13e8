#pragma once

#include <functional>
#include <vector>

#include "engine/space/Mesh.h"
#include "engine/space/Painter.h"

namespace engine {

class Camera;
class Renderable;

// What one camera draws, in the order in which it is drawn.
//
// Sorting orders decide, then the order in which things were made. Only between two canvases things in space are
// rearranged: solid ones come first, and of the see-through ones of one order the farthest.
class DrawList : public Painter {
public:
    struct Draw {
        const CanvasMesh* canvas = nullptr;  // or else a part of a mesh:
        const Mesh* mesh = nullptr;
        Mesh::Part part = {};
        const Material* material = nullptr;
        std::span<const glm::mat4> bones = {};

        glm::mat4 world{1};
        int order = 0;
        int queue = 0;
        float distance = 0;
    };

    // The queue of a material is a matter of its shader.
    explicit DrawList(std::function<int(const Material&)> queue) : queue_(std::move(queue)) {}

    const std::vector<Draw>& see(const Camera& camera);
    // What is drawn on top of all cameras, on a screen of this size.
    const std::vector<Draw>& seeOverlays(glm::vec2 screen);

    const Camera* camera() const override { return camera_; }
    const glm::mat4& view() const override { return view_; }
    const glm::mat4& projection() const override { return projection_; }
    void canvas(const CanvasMesh& mesh, const glm::mat4& world) override;
    void mesh(const Mesh& mesh, std::span<const std::shared_ptr<Material>> materials, const glm::mat4& world,
              std::span<const glm::mat4> bones) override;

private:
    const std::vector<Draw>& collect(const std::function<bool(const Renderable&)>& isSeen);
    // How large what stands there is in the picture.
    float pixelsToMetre(const glm::mat4& world) const;
    void sort();

    std::function<int(const Material&)> queue_;
    const Camera* camera_ = nullptr;
    glm::mat4 view_{1}, projection_{1};
    int order_ = 0;
    std::vector<Draw> draws_;
};

}  // namespace engine

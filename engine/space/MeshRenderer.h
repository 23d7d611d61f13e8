#pragma once

#include <glm/mat4x4.hpp>
#include <memory>
#include <vector>

#include "engine/space/Renderable.h"

namespace engine {

class Material;
struct Mesh;

// Shows a shape in space at its node, or bent by bones.
class MeshRenderer : public Renderable {
public:
    std::shared_ptr<const Mesh> mesh;
    std::vector<std::shared_ptr<Material>> materials;  // one for each part of the mesh

    struct Bone {
        Ref<Node> node;
        glm::mat4 fromRest;  // from the mesh at rest to the bone's own space
    };
    void setBones(std::vector<Bone> bones) { bones_ = std::move(bones); }
    bool isSkinned() const { return !bones_.empty(); }

    void paint(Painter& painter) override;

private:
    std::vector<Bone> bones_;
    std::vector<glm::mat4> pose_;
};

}  // namespace engine

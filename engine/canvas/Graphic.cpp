/*
 * Keeps a graphic's triangles until something changes them. Setters mark the canvas, and mesh()
 * builds anew only when it is asked and the old triangles no longer hold. The version goes up with
 * each change, also with those that leave the mesh as it is.
 */
#include "engine/canvas/Graphic.h"

#include "engine/canvas/MeshEffect.h"
#include "engine/space/Material.h"
#include "engine/world/Node.h"

namespace engine {
namespace {

const std::shared_ptr<Material>& plainMaterial() {
    static const auto plain = std::make_shared<Material>("canvas");
    return plain;
}

}  // namespace

Graphic::Graphic() : CanvasPart(Role::Graphic), material_(plainMaterial()) {}

void Graphic::enabled() {
    CanvasPart::enabled();
    forgetMesh();  // fonts may have changed meanwhile
}

void Graphic::moved() {
    // The mesh is in the node's own space, so moving leaves it valid.
    ++version_;
    markCanvas();
}

void Graphic::setColor(Color color) {
    if (color == color_) return;
    color_ = color;
    markMesh();
}

void Graphic::setMaterial(std::shared_ptr<Material> material) {
    if (!material) material = plainMaterial();
    if (material == material_) return;
    material_ = std::move(material);
    ++version_;
    markCanvas();
}

void Graphic::forgetMesh() {
    meshKnown_ = false;
    ++version_;
}

void Graphic::markMesh() {
    forgetMesh();
    markCanvas();
    if (!onMeshMarked.empty()) onMeshMarked();
}

const std::vector<CanvasVertex>& Graphic::mesh() {
    const Rect rect = node().makeRect().rect();
    // A changed rectangle is noticed here, without anyone having called markMesh.
    if (meshKnown_ && rect == builtRect_) return mesh_;
    meshKnown_ = true;
    builtRect_ = rect;
    mesh_.clear();
    buildMesh(mesh_);
    // Effects run in the order of the components, each on what the one before it left.
    for (const auto& component : node().components())
        if (auto* effect = dynamic_cast<MeshEffect*>(component.get()); effect && effect->isLive())
            effect->modify(mesh_);
    // An empty mesh leaves these bounds inside out, with min above max.
    bounds_ = {glm::vec2(INFINITY), glm::vec2(-INFINITY)};
    for (const CanvasVertex& vertex : mesh_) {
        bounds_.min = glm::min(bounds_.min, glm::vec2(vertex.position));
        bounds_.max = glm::max(bounds_.max, glm::vec2(vertex.position));
    }
    return mesh_;
}

}  // namespace engine

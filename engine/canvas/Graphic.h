#pragma once

#include <memory>
#include <vector>

#include "engine/base/Color.h"
#include "engine/base/Event.h"
#include "engine/canvas/CanvasMesh.h"
#include "engine/canvas/CanvasPart.h"

namespace engine {

// Something that a canvas draws and that can be touched: the base of images and texts.
class Graphic : public CanvasPart {
public:
    using Picture = decltype(CanvasBatch::texture);

    Color color() const { return color_; }
    void setColor(Color color);
    // Never none: without one of its own it has the one that all plain graphics share.
    const std::shared_ptr<Material>& material() const { return material_; }
    void setMaterial(std::shared_ptr<Material> material);

    // Whether touches stop here; otherwise they fall through to what lies behind.
    bool raycastTarget = true;
    // Whether a point of the rectangle, in the node's own space, belongs to the shape.
    virtual bool isHit(glm::vec2) const { return true; }

    // Triangles in the node's own space, with all effects; built anew if something changed.
    const std::vector<CanvasVertex>& mesh();
    // Has the mesh built anew before the next drawing.
    void markMesh();
    Event<> onMeshMarked;

protected:
    Graphic();

    virtual void buildMesh(std::vector<CanvasVertex>& mesh) = 0;
    virtual Picture picture() const { return {}; }
    void forgetMesh();
    void enabled() override;
    void moved() override;
    // Told before the mesh is asked for: how many pixels of the screen a unit of the node covers. While the node grows
    // or shrinks it stays at what it was.
    virtual void seenAt(float) {}
    // Whether its node is shifted by less than a pixel, so that the mesh lies on whole ones.
    virtual bool wantsWholePixels() const { return false; }

private:
    friend class CanvasContent;

    Color color_ = white;
    std::shared_ptr<Material> material_;
    std::vector<CanvasVertex> mesh_;
    Rect bounds_;     // of the mesh
    Rect builtRect_;  // the node's rectangle when the mesh was built
    bool meshKnown_ = false;
    uint32_t version_ = 1;  // goes up with all that its canvas must draw anew
    glm::vec3 seen_{-1};    // place and scale at the last drawing
};

}  // namespace engine

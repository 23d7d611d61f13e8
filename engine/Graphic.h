#pragma once

#include <memory>
#include <vector>

#include "engine/CanvasMesh.h"
#include "engine/CanvasPart.h"
#include "engine/Color.h"
#include "engine/Event.h"

namespace engine {

// Something that a canvas draws and that can be touched: the base of images and texts.
class Graphic : public CanvasPart {
public:
    using Picture = decltype(CanvasBatch::texture);

    Color color() const { return color_; }
    void setColor(Color color);
    const std::shared_ptr<Material>& material() const { return material_; }
    void setMaterial(std::shared_ptr<Material> material);

    // Whether touches stop here; otherwise they fall through to what lies behind.
    bool raycastTarget = true;
    // Whether a point of the rectangle, in the node's own space, belongs to the shape.
    virtual bool isHit(glm::vec2) const { return true; }

    // The size that a layout gives it if it can.
    virtual glm::vec2 preferredSize() const { return {0, 0}; }

    // Triangles in the node's own space, with all effects; built anew if something changed.
    const std::vector<CanvasVertex>& mesh();
    // Has the mesh built anew before the next drawing.
    void markMesh();
    Event<> onMeshMarked;

protected:
    virtual void buildMesh(std::vector<CanvasVertex>& mesh) = 0;
    virtual Picture picture() const { return {}; }
    void moved() override;

private:
    friend class Canvas;

    Color color_ = white;
    std::shared_ptr<Material> material_;
    std::vector<CanvasVertex> mesh_;
    glm::vec2 builtSize_{0};
    bool meshKnown_ = false;
};

}  // namespace engine

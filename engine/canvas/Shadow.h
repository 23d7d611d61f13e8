#pragma once

#include "engine/base/Color.h"
#include "engine/canvas/MeshEffect.h"

namespace engine {

// Draws the graphic a second time beneath itself, in one colour and a little aside.
class Shadow : public MeshEffect {
public:
    Color color() const { return color_; }
    void setColor(Color color) { set(color_, color); }
    glm::vec2 offset() const { return offset_; }
    void setOffset(glm::vec2 offset) { set(offset_, offset); }

    void modify(std::vector<CanvasVertex>& mesh) override;

private:
    Color color_{0, 0, 0, 0.5f};
    glm::vec2 offset_{1.5f, -1.5f};
};

}  // namespace engine

#pragma once

#include "engine/base/Color.h"
#include "engine/canvas/MeshEffect.h"

namespace engine {

// Draws a border around the graphic, which keeps texts readable on any picture.
class Outline : public MeshEffect {
public:
    Color color() const { return color_; }
    void setColor(Color color) { set(color_, color); }
    float width() const { return width_; }
    void setWidth(float width) { set(width_, width); }

    void modify(std::vector<CanvasVertex>& mesh) override;

private:
    Color color_ = black;
    float width_ = 2;
};

}  // namespace engine

#pragma once

#include "engine/canvas/CanvasPart.h"

namespace engine {

// Sets the sizes and places of nodes on a canvas, each time that something on it changed.
class LayoutPart : public CanvasPart {
public:
    // Widths and horizontal places for axis 0, heights and vertical ones for axis 1. Those above are asked first.
    virtual void arrange(int axis) = 0;

protected:
    LayoutPart() : CanvasPart(Role::Layout) {}
    void moved() override { markCanvas(); }
};

// The width or height that a node should have: what its LayoutElement says, else the largest wish of its other parts,
// else the size that it has.
float preferredSize(Node& node, int axis);

}  // namespace engine

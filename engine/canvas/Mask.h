#pragma once

#include "engine/canvas/CanvasPart.h"

namespace engine {

// Cuts off what lies below its node outside the node's rectangle. It costs next to nothing, but knows no turned nodes.
class RectMask : public CanvasPart {
public:
    RectMask() : CanvasPart(Role::RectMask) {}

protected:
    void moved() override { markCanvas(); }
};

// Cuts off what lies below its node outside the shape of the graphic on the node.
class Mask : public CanvasPart {
public:
    Mask() : CanvasPart(Role::Mask) {}

    // Whether the shape itself is drawn too.
    bool showsShape() const { return showsShape_; }
    void setShowsShape(bool shows) {
        showsShape_ = shows;
        markTree();
    }

private:
    bool showsShape_ = true;
};

}  // namespace engine

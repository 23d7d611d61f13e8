#pragma once

#include "engine/CanvasPart.h"

namespace engine {

// Cuts off what lies below its node outside the node's rectangle. It costs next to nothing, but knows no turned nodes.
class RectMask : public CanvasPart {
protected:
    void moved() override;
};

// Cuts off what lies below its node outside the shape of the graphic on the node.
class Mask : public CanvasPart {
public:
    // Whether the shape itself is drawn too.
    bool showsShape() const { return showsShape_; }
    void setShowsShape(bool shows);

private:
    bool showsShape_ = true;
};

}  // namespace engine

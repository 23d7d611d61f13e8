#pragma once

#include "engine/world/Component.h"
#include "engine/world/Listed.h"

namespace engine {

class Painter;

// Anything that cameras see. Canvases, particles and figures share one scale of sorting orders: higher is drawn later,
// equal ones in the order in which they were made.
class Renderable : public Component {
public:
    int sortingOrder() const { return sortingOrder_; }
    void setSortingOrder(int order) { sortingOrder_ = order; }

    // Called by the renderer for each camera that sees the node's layer.
    virtual void paint(Painter& painter) = 0;
    // Drawn by no camera but on top of them all, where a unit of the world is a pixel of the screen.
    virtual bool isOverlay() const { return false; }

private:
    int sortingOrder_ = 0;
    Listed<Renderable> listed_{this};
};

}  // namespace engine

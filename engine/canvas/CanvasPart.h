#pragma once

#include "engine/world/Component.h"

namespace engine {

class Canvas;

// A component that has a say in what the canvas above it shows.
class CanvasPart : public Component {
public:
    // The one that draws what lies here; none for a node in the open.
    const Ref<Canvas>& canvas() const { return canvas_; }

    // The width (axis 0) or height (1) that a layout should give the node; below 0 if this part has no wish.
    virtual float preferredSize(int) const { return -1; }

protected:
    enum class Role { Graphic, Group, RectMask, Mask, Layout };
    explicit CanvasPart(Role role) : role_(role) {}

    void enabled() override { findCanvas(); }
    void disabled() override;
    void rehung() override { findCanvas(); }
    // Has the canvas drawn anew, and its layouts worked out again; the second also when it has other things to draw.
    void markCanvas();
    void markTree();

private:
    friend class Canvas;
    friend class CanvasContent;
    void findCanvas();
    // Whether canvases inside its own heed it too.
    bool reachesInner() const { return role_ == Role::Group || role_ == Role::RectMask; }

    Ref<Canvas> canvas_;
    Role role_;
};

}  // namespace engine

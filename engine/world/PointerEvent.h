#pragma once

#include <glm/vec2.hpp>

#include "engine/world/Node.h"

namespace engine {

// What one finger does on a canvas. Positions are pixels from the screen's bottom left.
struct PointerEvent {
    int finger = 0;
    glm::vec2 position{0};
    glm::vec2 delta{0};  // since the last frame
    glm::vec2 start{0};  // where the finger came down
    glm::vec2 lines{0};  // that the wheel turned, right and up
    Ref<Node> hit{};     // the topmost thing under the finger
    bool dragging = false;

    // Handlers may change these for the rest of the touch.
    bool clicks = true;  // lifting the finger over what it pressed is a click
    float slack = 0;     // how far the finger may stray before it drags
};

// A component takes the events whose handlers it implements. The topmost graphic under the finger decides: from there
// upwards, the nearest node with a handler gets the event. Lifting a finger sends up, then click or drop, then the end
// of a drag. A node that drags without being what was pressed takes the touch over: the pressed one gets its up at once
// and no click. Nothing is sent to inactive nodes.

struct PressHandler {
    virtual void pointerDown(PointerEvent&) {}
    virtual void pointerUp(PointerEvent&) {}
};

struct ClickHandler {
    virtual void pointerClick(PointerEvent& event) = 0;
};

// Sent to the topmost thing and to all those above it.
struct HoverHandler {
    virtual void pointerEnter(PointerEvent&) {}
    virtual void pointerExit(PointerEvent&) {}
};

struct DragHandler {
    virtual void dragReady(PointerEvent&) {}  // a finger came down that may come to drag
    virtual void dragBegin(PointerEvent&) {}
    virtual void drag(PointerEvent& event) = 0;
    virtual void dragEnd(PointerEvent&) {}
};

struct DropHandler {
    virtual void drop(PointerEvent& event) = 0;
};

struct WheelHandler {
    virtual void wheel(PointerEvent& event) = 0;
};

}  // namespace engine

#pragma once

#include <map>

#include "engine/base/Event.h"
#include "engine/device/Input.h"
#include "engine/device/Touch.h"
#include "engine/world/PointerEvent.h"

namespace engine {

// Turns what fingers do on the screen into events for the things under them.
class Pointers {
public:
    // Until then the world feels no touches.
    static void start();
    Pointers();

    const std::vector<Touch>& touches() const { return touches_; }
    glm::vec2 position() const { return position_; }

    // A finger came down on this, or on nothing at all. Raised before the handlers get their event.
    Event<const Ref<Node>&> onPress;

private:
    // A finger on the screen, or the mouse above it.
    struct Pointer {
        PointerEvent event;
        Ref<Node> pressed, clicked, dragged;  // who gets which events of this touch
        std::vector<Ref<Node>> hovered;       // the topmost thing and all above it
        bool isMouse = false;                 // so it is somewhere even while it isn't pressed
    };

    void frame();
    template <class Handler>
    void send(const Ref<Node>& node, PointerEvent& event, void (Handler::*handle)(PointerEvent&));
    void takeReports();
    bool take(const PointerInput& report);
    void follow(const Touch& touch);
    void press(Pointer& pointer);
    void drag(Pointer& pointer);
    void release(Pointer& pointer, bool canceled);
    void hover(Pointer& pointer);

    std::vector<PointerInput> reports_;
    std::vector<WheelInput> wheelReports_;
    std::vector<Touch> touches_;
    std::map<int, Pointer> pointers_;
    glm::vec2 position_{0};
    bool mouseMoved_ = false;
};

}  // namespace engine

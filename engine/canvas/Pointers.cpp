/*
 * Gathers pointer and wheel reports as they arrive and turns them into touches and events once a
 * frame. takeReports() first brings touches_ up to date, then follow() leads each touch through
 * hover, press, drag and release; a mouse that moves without a touch only hovers, and the wheel
 * comes last. What must last between frames, such as the pressed, dragged and hovered nodes, is
 * kept for each finger in pointers_. Events go to the nearest node, from the one hit upwards, that
 * has a live handler.
 */
#include "engine/canvas/Pointers.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Graphic.h"
#include "engine/device/Screen.h"
#include "engine/world/World.h"

namespace engine {
namespace {

template <class Handler>
bool handles(const Node& node) {
    return std::ranges::any_of(node.components(), [](const auto& component) {
        return component->isLive() && dynamic_cast<const Handler*>(component.get());
    });
}

// The search begins with the node itself and ends with null when nothing above handles the event,
// which send() then ignores.
template <class Handler>
Ref<Node> nearest(Ref<Node> node) {
    while (node && !handles<Handler>(*node)) node = node->parent();
    return node;
}

Ref<Node> topmost(glm::vec2 position) {
    const auto hits = Canvas::hits(position);
    return hits.empty() ? Ref<Node>() : Ref<Node>(&hits.front()->node());
}

}  // namespace

const std::vector<Touch>& touches() { return World::current().part<Pointers>().touches(); }
glm::vec2 pointerPosition() { return World::current().part<Pointers>().position(); }

void Pointers::start() { World::current().part<Pointers>(); }

Pointers::Pointers() {
    World::current().join(World::Phase::Touches, [this] { frame(); });
    screen().onPointer.add([this](const PointerInput& report) { reports_.push_back(report); });
    screen().onWheel.add([this](const WheelInput& report) { wheelReports_.push_back(report); });
}

template <class Handler>
void Pointers::send(const Ref<Node>& node, PointerEvent& event, void (Handler::*handle)(PointerEvent&)) {
    if (!node) return;
    std::vector<Ref<Component>> components;  // a copy: handlers may change the node
    for (const auto& component : node->components()) components.emplace_back(component.get());
    // Whether a component is live is asked just before its turn, as an earlier handler may have
    // switched it off.
    for (const auto& component : components)
        if (auto* handler = dynamic_cast<Handler*>(component.get()); handler && component->isLive())
            World::current().guard(*component, "pointer", [&] { (handler->*handle)(event); });
}

void Pointers::frame() {
    takeReports();
    for (const Touch& touch : std::vector(touches_)) follow(touch);
    if (mouseMoved_) {
        Pointer& mouse = pointers_[0];
        mouse.event = {.position = position_, .hit = topmost(position_)};
        hover(mouse);
    }
    // The list is emptied before the handlers run, so a report that comes in meanwhile waits for
    // the next frame.
    for (const WheelInput& wheel : std::exchange(wheelReports_, {})) {
        PointerEvent event{.position = wheel.position, .lines = wheel.lines, .hit = topmost(wheel.position)};
        send(nearest<WheelHandler>(event.hit), event, &WheelHandler::wheel);
    }
}

// Touches

void Pointers::takeReports() {
    // A touch that is over stays in the list until the next frame, so that follow() and callers of
    // touches() can see its end.
    std::erase_if(touches_, [](const Touch& touch) { return touch.isOver(); });
    for (Touch& touch : touches_) {
        touch.phase = Touch::Phase::Stationary;
        touch.delta = {};
    }
    mouseMoved_ = false;
    // What a finger can't show in this frame waits for the next, with all that the finger did later.
    std::vector<PointerInput> waiting;
    for (const PointerInput& report : std::exchange(reports_, {})) {
        // Later reports of a waiting finger wait too, which keeps their order. When Down and Up
        // come in one frame, the touch begins in this one and ends in the next.
        const bool waits = std::ranges::find(waiting, report.finger, &PointerInput::finger) != waiting.end();
        if (waits || !take(report)) waiting.push_back(report);
    }
    reports_ = std::move(waiting);
}

// Returns false when the report must wait.
bool Pointers::take(const PointerInput& report) {
    using Reported = PointerInput::Phase;
    const auto touch = std::ranges::find(touches_, report.finger, &Touch::finger);
    const bool isThere = touch != touches_.end();
    if (report.phase == Reported::Down) {
        if (isThere) {
            if (!touch->isOver()) touch->phase = Touch::Phase::Canceled;  // its end got lost
            // The canceled touch is shown for this frame; the new Down is taken in the next, once
            // the old touch is gone.
            return false;
        }
        touches_.push_back({report.finger, Touch::Phase::Began, report.position});
        if (report.finger == 0) mouseMoved_ = false;
    } else if (isThere) {
        if (touch->phase == Touch::Phase::Began || touch->isOver()) return false;
        touch->phase = report.phase == Reported::Moved ? Touch::Phase::Moved
                       : report.phase == Reported::Up  ? Touch::Phase::Ended
                                                       : Touch::Phase::Canceled;
        // Several moves in one frame add up: from 0 to 5 and then to 12 gives a delta of 12.
        touch->delta += report.position - touch->position;
        touch->position = report.position;
    } else if (report.finger == 0 && report.phase == Reported::Moved) {
        // Movement without a touch means a mouse, which release() must know because a mouse goes
        // on hovering.
        mouseMoved_ = pointers_[0].isMouse = true;
    }
    if (report.finger == 0) position_ = report.position;
    return true;
}

// Events

void Pointers::follow(const Touch& touch) {
    Pointer& pointer = pointers_[touch.finger];
    PointerEvent& event = pointer.event;
    const bool began = touch.phase == Touch::Phase::Began;
    // Sets the event back for the new touch. Afterwards start, slack and dragging last until the
    // finger is lifted.
    if (began) event = {.finger = touch.finger, .start = touch.position};
    event.position = touch.position;
    event.delta = touch.delta;
    event.hit = topmost(touch.position);
    hover(pointer);
    if (began) press(pointer);
    // Comes before the release, so that movement reported together with the end still counts.
    if (touch.delta != glm::vec2(0)) drag(pointer);
    if (touch.isOver()) release(pointer, touch.phase == Touch::Phase::Canceled);
}

void Pointers::press(Pointer& pointer) {
    PointerEvent& event = pointer.event;
    const glm::vec2 size = screen().size;
    // At least 10, and more on large screens: 1280 by 2272 is twice the base size both ways and
    // gives 20.
    event.slack = 10 * std::max(1.0f, std::min(size.x / 640, size.y / 1136));
    onPress(event.hit);
    // Without targets, this touch leads to no press, click or drag later on.
    if (event.hit && event.hit->above<Canvas>()->isNew()) return;
    pointer.pressed = nearest<PressHandler>(event.hit);
    pointer.clicked = nearest<ClickHandler>(event.hit);
    pointer.dragged = nearest<DragHandler>(event.hit);
    send(pointer.pressed, event, &PressHandler::pointerDown);
    send(pointer.dragged, event, &DragHandler::dragReady);
}

void Pointers::drag(Pointer& pointer) {
    PointerEvent& event = pointer.event;
    if (!pointer.dragged) return;
    if (!event.dragging) {
        if (glm::distance(event.position, event.start) < event.slack) return;
        event.dragging = true;
        // Dragging a node above a button, for example, takes the click away from the button. A
        // node that handles both still gets its click, with dragging set.
        if (pointer.clicked != pointer.dragged) event.clicks = false;
        // The pressed node is let go at once and forgotten, so release() doesn't send it a second
        // pointerUp.
        if (pointer.pressed != pointer.dragged)
            send(std::exchange(pointer.pressed, {}), event, &PressHandler::pointerUp);
        send(pointer.dragged, event, &DragHandler::dragBegin);
    }
    send(pointer.dragged, event, &DragHandler::drag);
}

void Pointers::release(Pointer& pointer, bool canceled) {
    PointerEvent& event = pointer.event;
    send(std::exchange(pointer.pressed, {}), event, &PressHandler::pointerUp);
    if (!canceled) {
        // A click needs the finger to be lifted over the same click handler where it went down.
        // Otherwise a drag may end in a drop.
        if (event.clicks && pointer.clicked && pointer.clicked == nearest<ClickHandler>(event.hit))
            send(pointer.clicked, event, &ClickHandler::pointerClick);
        else if (event.dragging)
            send(nearest<DropHandler>(event.hit), event, &DropHandler::drop);
    }
    // Sent for canceled touches too, and after the drop, so each dragBegin gets its dragEnd.
    if (event.dragging) send(pointer.dragged, event, &DragHandler::dragEnd);
    event.dragging = false;
    pointer.clicked = pointer.dragged = {};
    if (pointer.isMouse) return;
    // A lifted finger is over nothing, so all that it hovered gets pointerExit.
    event.hit = {};
    hover(pointer);
}

// Compares the hit node and all its parents with those of the last time. Moving between two
// buttons of one panel sends an exit to the first and an enter to the second; the panel is in both
// lists and hears nothing.
void Pointers::hover(Pointer& pointer) {
    std::vector<Ref<Node>> hovered;
    for (Ref<Node> node = pointer.event.hit; node; node = node->parent()) hovered.push_back(node);
    if (hovered == pointer.hovered) return;
    const auto left = std::exchange(pointer.hovered, hovered);
    for (const Ref<Node>& node : left)
        if (std::ranges::find(hovered, node) == hovered.end()) send(node, pointer.event, &HoverHandler::pointerExit);
    for (const Ref<Node>& node : hovered)
        if (std::ranges::find(left, node) == left.end()) send(node, pointer.event, &HoverHandler::pointerEnter);
}

}  // namespace engine

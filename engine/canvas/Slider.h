#pragma once

#include "engine/base/Event.h"
#include "engine/canvas/Widget.h"

namespace engine {

// A number that a finger sets by moving a handle from left to right.
class Slider : public Widget, public DragHandler {
public:
    Ref<Node> handle;  // its parent is the track
    Ref<Node> fill;    // ends at the handle
    Event<float> onChange;
    float minimum = 0, maximum = 1;
    bool wholeNumbers = false;
    FIELDS_BEFORE(Widget, handle, fill, minimum, maximum, wholeNumbers)

    float value() const { return value_; }
    void setValue(float value);

    void pointerDown(PointerEvent& event) override;
    void dragReady(PointerEvent& event) override { event.slack = 0; }
    void drag(PointerEvent& event) override;

protected:
    void enabled() override;

private:
    void follow(const PointerEvent& event);
    void show();

    float value_ = 0;
    float grip_ = 0;  // from the handle's place to the finger that holds it
};

}  // namespace engine

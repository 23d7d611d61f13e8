/*
 * Passes a pointer's click on to onClick, but only while the button is usable.
 */
#pragma once

#include "engine/base/Event.h"
#include "engine/canvas/Widget.h"

namespace engine {

class Button : public Widget, public ClickHandler {
public:
    Event<> onClick;

    void pointerClick(PointerEvent&) override {
        if (isUsable()) onClick();
    }
};

}  // namespace engine

/*
 * Passes a click on to onClick's listeners while isUsable() holds, and otherwise drops it.
 */
#pragma once

#include "engine/Event.h"
#include "engine/Widget.h"

namespace engine {

class Button : public Widget, public ClickHandler {
public:
    Event<> onClick;

    void pointerClick(PointerEvent&) override {
        if (isUsable()) onClick();
    }
};

}  // namespace engine

#pragma once

#include "engine/base/Event.h"
#include "engine/world/Component.h"
#include "engine/world/PointerEvent.h"

namespace Ashgrove::Common::UI {

// Tells when the picture beside it is pressed and let go. A second finger on it changes nothing.
class PointerDownUpEvent : public engine::Component, public engine::PressHandler {
public:
    engine::Event<> onDown, onUp;

    void pointerDown(engine::PointerEvent&) override {
        if (!std::exchange(pressed, true)) onDown();
    }
    void pointerUp(engine::PointerEvent&) override {
        if (std::exchange(pressed, false)) onUp();
    }

private:
    bool pressed = false;
};

}  // namespace Ashgrove::Common::UI

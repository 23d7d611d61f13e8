#pragma once

#include <glm/vec2.hpp>
#include <optional>
#include <string>

#include "engine/base/Event.h"
#include "engine/base/Rect.h"
#include "engine/device/Input.h"

namespace engine {

// The glass that the player looks at, touches and types on. The application keeps it up to date and raises its events
// in the frame's input phase, in the order in which things happened; a test does the same by hand.
struct Screen {
    glm::ivec2 size{640, 1136};  // in pixels
    bool turns = false;          // with the device; otherwise the picture stays upright
    // The part that no notch and no rounded corner cuts into, if that isn't all of it.
    std::optional<Rect> clearPart;
    Rect safeArea() const { return clearPart.value_or(Rect{{0, 0}, size}); }

    Event<const PointerInput&> onPointer;
    Event<const WheelInput&> onWheel;
    Event<const KeyInput&> onKey;
    Event<const std::string&> onText;  // typed and done
    Event<const CompositionInput&> onComposition;

    // Where text is being typed, in pixels from the bottom left. The device opens its keyboard as long as it is set.
    std::optional<Rect> typing;
};

// The current world's.
Screen& screen();

}  // namespace engine

#pragma once

#include <cstdint>
#include <glm/vec2.hpp>
#include <string>

namespace engine {

// A finger on the glass, or the mouse as finger 0, which also moves without having been pressed.
struct PointerInput {
    enum class Phase { Down, Moved, Up, Canceled };
    int finger = 0;
    Phase phase = Phase::Down;
    glm::vec2 position{0};  // in pixels from the bottom left
};

// The mouse's wheel, in lines: up and right are positive.
struct WheelInput {
    glm::vec2 position{0};
    glm::vec2 lines{0};
};

// A key that types a character is that character: Key('a').
enum class Key : int32_t {
    Backspace = 8,
    Tab = 9,
    Return = 13,
    Escape = 27,
    Space = 32,
    Delete = 127,
    Home = 0x4000004a,
    End = 0x4000004d,
    Right = 0x4000004f,
    Left,
    Down,
    Up
};

struct KeyInput {
    Key key{};
    bool down = true;
    bool repeated = false;  // still held
    bool shift = false;
    bool control = false;
};

// Text that an input method is still working on, shown at the cursor; empty when it is done with it.
struct CompositionInput {
    std::string text;
    int cursor = 0;  // in characters
};

}  // namespace engine

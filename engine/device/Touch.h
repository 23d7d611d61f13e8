#pragma once

#include <glm/vec2.hpp>
#include <vector>

namespace engine {

// A finger on the screen in this frame; the pressed mouse is finger 0. Positions are pixels from the bottom left.
struct Touch {
    enum class Phase { Began, Moved, Stationary, Ended, Canceled };
    int finger = 0;
    Phase phase = Phase::Began;
    glm::vec2 position{0};
    glm::vec2 delta{0};  // since the last frame

    bool isOver() const { return phase == Phase::Ended || phase == Phase::Canceled; }
};

// In the order in which they came down. No phase is ever skipped: a finger that comes and goes between two frames is
// there for two frames.
const std::vector<Touch>& touches();

// Where the mouse or the first finger is, or was last.
glm::vec2 pointerPosition();

}  // namespace engine

#pragma once

#include <glm/vec2.hpp>

namespace ZORNFW::Touch {

// How one finger moves in this frame. Positions are pixels of the screen, with y up.
struct Info {
    glm::vec2 CurrentPosition{0};
    glm::vec2 InitPosition{0};   // where it came down; zero in its first frame
    glm::vec2 Direction{0};      // from there, with length 1
    glm::vec2 DeltaPosition{0};  // since it was last seen
    float Speed = 0;             // pixels a second
};

}  // namespace ZORNFW::Touch

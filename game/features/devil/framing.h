#pragma once

#include <glm/glm.hpp>

#include "game/features/devil/DevilAttributes.h"

namespace Ashgrove::Game::Devil {

// What a camera that follows a devil on its stage must know of it.
struct Framing {
    glm::vec3 middle;
    float chestToHead;
};

inline Framing framingOf(engine::Node& model) {
    const auto place = [&](int part) { return DevilAttributes::find(model, part)->position(); };
    const glm::vec3 ground = place(0), head = place(1), chest = place(2);
    return {(ground + chest + head) / 3.0f, glm::distance(chest, head)};
}

}  // namespace Ashgrove::Game::Devil

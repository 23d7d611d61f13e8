#pragma once

#include <span>
#include <string>

namespace Ashgrove::Game::Devil {

// The resistances of one kind of devil that the player has found out.
struct Analyze {
    int id = 0;    // of the kind
    int attr = 0;  // bits of the attributes

    // As the server wants to be told.
    static std::string ToJson(std::span<const Analyze> entries);
};

}  // namespace Ashgrove::Game::Devil

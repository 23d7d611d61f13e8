#pragma once

#include "game/http/SCData.h"

namespace Ashgrove::Http::Tutorial {

// An explanation that a screen lays over itself the first times it opens.
struct SCInGameTutorial {
    int id = 0;        // of Define::Tutorial
    std::string prfx;  // its scripts have this path and a number
    FIELDS(id, prfx)
};

}  // namespace Ashgrove::Http::Tutorial

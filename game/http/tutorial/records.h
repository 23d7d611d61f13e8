#pragma once

#include "game/http/SCData.h"

namespace Ashgrove::Http::Tutorial {

// An explanation that a screen lays over itself the first times it opens.
struct SCInGameTutorial {
    int id = 0;        // of Define::Tutorial
    std::string prfx;  // its scripts have this path and a number
    FIELDS(id, prfx)

    // The client's own mark, for all screens that hand it on: it couldn't be told, and waits until it is offered again.
    mutable bool isBrokenOff = false;
};

}  // namespace Ashgrove::Http::Tutorial

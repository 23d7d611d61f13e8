#pragma once

#include <string>

#include "game/features/dungeon/Grid.h"

namespace Ashgrove::Game::Dungeon {

// A floor as its designer draws it.
//
//     +-+-+-+     - |  wall      = :  door     S start    * lantern    ! battle    $ drop    T trap
//     |B:  $|     rooms:  B boss    > stairs    H heal spot    X box    . nothing
//     +-+ +=+     zones:  p poison    # dark    @ turning    W warp    w where that leads
//     |S  |H|     o soul    K gatekeeper
//     +-+-+-+
struct Plan {
    // Throws when the lines aren't such a drawing.
    explicit Plan(const std::vector<std::string>& lines);

    Grid grid;
    int start = 0, warpEnd = 0;
};

}  // namespace Ashgrove::Game::Dungeon

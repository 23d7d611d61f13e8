#pragma once

#include <cstdint>

#include "game/features/devil/devils.h"

namespace Ashgrove::Scenes::DevilReview {

struct Result {
    int64_t uniq = 0;  // of the argument's devil
};

struct Argument {
    static constexpr const char* scene = "DevilReview";
    using Result = DevilReview::Result;
    Game::DevilRef devil;   // its kind chooses the board
    bool is_party = false;  // the player comes from a devil's own screen, not from the compendium
};

}  // namespace Ashgrove::Scenes::DevilReview

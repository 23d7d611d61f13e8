#pragma once

#include "game/features/devil/devils.h"

namespace Ashgrove::Scenes::DevilReview {

struct Argument {
    static constexpr const char* scene = "DevilReview";
    Game::DevilRef devil;   // its kind chooses the board
    bool is_party = false;  // the player comes from a devil's own screen, not from the compendium
};

}  // namespace Ashgrove::Scenes::DevilReview

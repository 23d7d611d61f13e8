#pragma once

#include "game/features/devil/devils.h"

namespace Ashgrove::Scenes::Party::Duplicate {

struct Argument {
    static constexpr const char* scene = "Party.Duplicate";
    Game::Devils devils = {};  // that stand in both parties
};

}  // namespace Ashgrove::Scenes::Party::Duplicate

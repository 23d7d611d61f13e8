#pragma once

#include "game/features/devil/devils.h"

namespace Ashgrove::Scenes::Party::Duplicate {

struct Argument {
    Game::Devils devils = {};  // that stand in both parties
};

}  // namespace Ashgrove::Scenes::Party::Duplicate

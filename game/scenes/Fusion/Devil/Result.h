#pragma once

#include "game/features/devil/devils.h"

namespace Ashgrove::Scenes::Fusion::Devil {

struct Result {
    Game::Devils result_devils;  // the argument's, as they are now
};

}  // namespace Ashgrove::Scenes::Fusion::Devil

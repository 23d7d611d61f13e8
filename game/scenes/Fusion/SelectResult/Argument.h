#pragma once

#include "game/scenes/Fusion/Argument.h"

namespace Ashgrove::Scenes::Fusion::SelectResult {

struct Argument {
    Hall hall;
    int resultDevil = 0;  // its kind
};

}  // namespace Ashgrove::Scenes::Fusion::SelectResult

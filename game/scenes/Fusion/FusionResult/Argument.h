#pragma once

#include "game/scenes/Fusion/Argument.h"

namespace Ashgrove::Scenes::Fusion::FusionResult {

struct Argument {
    Hall hall;
    DevilRef resultDevil;
    bool isMulti = false;
};

}  // namespace Ashgrove::Scenes::Fusion::FusionResult

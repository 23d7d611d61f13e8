/*
 * Carries the hall and the wanted kind to the choice of a pair.
 */
#pragma once

#include "game/scenes/Fusion/Argument.h"

namespace Ashgrove::Scenes::Fusion::SelectResult {

struct Argument {
    static constexpr const char* scene = "Fusion.Double.FromResult.SelectResult";
    Hall hall;
    int resultDevil = 0;  // its kind
};

}  // namespace Ashgrove::Scenes::Fusion::SelectResult

/*
 * Carries the hall, the new devil and the sort of fusion to the result scene.
 */
#pragma once

#include "game/scenes/Fusion/Argument.h"

namespace Ashgrove::Scenes::Fusion::FusionResult {

struct Argument {
    static constexpr const char* scene = "Fusion.FusionResult";
    Hall hall;
    DevilRef resultDevil;
    bool isMulti = false;
};

}  // namespace Ashgrove::Scenes::Fusion::FusionResult

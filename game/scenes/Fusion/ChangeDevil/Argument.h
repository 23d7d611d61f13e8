#pragma once

#include <cstdint>

#include "game/scenes/Fusion/Argument.h"

namespace Ashgrove::Scenes::Fusion::ChangeDevil {

// There is none when the player has only gone back.
struct Result {
    int64_t to = 0;
};

struct Argument {
    using Result = ChangeDevil::Result;
    const char* scene = "";  // of the steps
    std::shared_ptr<Manager> fusionMng = {};
    int64_t uniq = 0;        // the ingredient as it is
    int64_t opsiteUniq = 0;  // the other one of two; 0 in a recipe
};

}  // namespace Ashgrove::Scenes::Fusion::ChangeDevil

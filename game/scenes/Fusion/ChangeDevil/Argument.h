#pragma once

#include "game/scenes/Fusion/Argument.h"

namespace Ashgrove::Scenes::Fusion::ChangeDevil {

struct Argument {
    std::shared_ptr<Manager> fusionMng;
    int64_t uniq = 0;        // the ingredient as it is
    int64_t opsiteUniq = 0;  // the other one of two; 0 in a recipe
};

}  // namespace Ashgrove::Scenes::Fusion::ChangeDevil

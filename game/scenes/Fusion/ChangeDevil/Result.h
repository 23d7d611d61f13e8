#pragma once

#include <cstdint>

namespace Ashgrove::Scenes::Fusion::ChangeDevil {

// There is none when the player has only gone back.
struct Result {
    int64_t to = 0;
};

}  // namespace Ashgrove::Scenes::Fusion::ChangeDevil

#pragma once

#include <cstdint>

namespace Ashgrove::Scenes::GrowupOffer {

struct Result {
    int64_t id = -1;
    bool is_got = false;  // the player has taken the offer
};

}  // namespace Ashgrove::Scenes::GrowupOffer

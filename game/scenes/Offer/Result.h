#pragma once

#include <cstdint>

namespace Ashgrove::Scenes::Offer {

struct Result {
    int64_t bought = 0;  // the uniq of the pack; 0 when the player has bought none
};

}  // namespace Ashgrove::Scenes::Offer

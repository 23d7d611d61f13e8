#pragma once

#include <cstdint>

namespace Ashgrove::Scenes::GrowupOffer {

struct Result {
    int64_t id = -1;
    bool is_got = false;  // the player has taken the offer
};

struct Argument {
    static constexpr const char* scene = "GrowupOffer";
    using Result = GrowupOffer::Result;
    int64_t offer_id = 0;
};

}  // namespace Ashgrove::Scenes::GrowupOffer

#pragma once

#include <cstdint>

namespace Ashgrove::Scenes::GrowupOffer {

struct Argument {
    static constexpr const char* scene = "GrowupOffer";
    int64_t offer_id = 0;
};

}  // namespace Ashgrove::Scenes::GrowupOffer

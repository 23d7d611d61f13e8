#pragma once

#include <cstdint>

#include "game/http/offer/records.h"

namespace Ashgrove::Scenes::Offer {

struct Result {
    int64_t bought = 0;  // the uniq of the pack; 0 when the player has bought none
};

// The limited offer that pops up over a screen.
struct Argument {
    static constexpr const char* scene = "Offer";
    using Result = Offer::Result;
    std::shared_ptr<Http::Offer::SCOffer> offer;
    bool is_trade = true;  // with the button to the notice on commercial transactions
};

}  // namespace Ashgrove::Scenes::Offer

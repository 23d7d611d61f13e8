#pragma once

#include "game/http/offer/records.h"

namespace Ashgrove::Scenes::Offer {

// The limited offer that pops up over a screen.
struct Argument {
    static constexpr const char* scene = "Offer";
    std::shared_ptr<Http::Offer::SCOffer> offer;
    bool is_trade = true;  // with the button to the notice on commercial transactions
};

}  // namespace Ashgrove::Scenes::Offer

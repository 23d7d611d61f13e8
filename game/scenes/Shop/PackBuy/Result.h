/*
 * Carries whether a pack was bought, false unless set otherwise.
 */
#pragma once

namespace Ashgrove::Scenes::Shop::PackBuy {

struct Result {
    bool isBuy = false;
};

}  // namespace Ashgrove::Scenes::Shop::PackBuy

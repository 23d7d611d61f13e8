#pragma once

#include "game/http/prize/records.h"

namespace Ashgrove::Http::Pvp {

// What reaching a tier gives.
struct SCReward {
    int tier = 0;
    Array<Prize::SCPrize> rewards;
    FIELDS(tier, rewards)
};

}  // namespace Ashgrove::Http::Pvp

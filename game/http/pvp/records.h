#pragma once

#include "game/http/prize/records.h"

namespace Ashgrove::Http::Pvp {

// What reaching a tier gives.
struct SCReward {
    int tier = 0;
    Array<Prize::SCPrize> rewards;
    FIELDS(tier, rewards)
};

// A tier of the arena.
struct SCBDPvpTier : SCDataImage {
    int need_point = 0;
    int rank = 0, star = 0;  // the icon's
    FIELDS_BEFORE(SCDataImage, need_point, rank, star)
};

}  // namespace Ashgrove::Http::Pvp

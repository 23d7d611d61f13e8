#pragma once

#include "game/http/game/records.h"
#include "game/http/pvp/records.h"

namespace Ashgrove::Http::Home {

// A boost or a campaign.
struct SCNotification {
    int type = 0;  // NOTIFICATION_TYPE_...
    std::string img;
    int value = 0;  // in a hundred
    bool is_active = false, is_event = false;
    std::string message;
    int64_t end_ts = 0;  // 0: it has no end
    FIELDS(type, img, value, is_active, is_event, message, end_ts)
};

struct SCBanner {
    std::string img;
    std::shared_ptr<Game::SCTransition> trns;
    FIELDS(img, trns)
};

// What a season of the arena has brought, for the tier and for the place.
struct SCPvpTier : Pvp::SCReward {
    std::string msg;
    int ranking_point = 0;
    FIELDS_BEFORE(SCReward, msg, ranking_point)
};
struct SCPvpRank {
    int rank = 0;
    Array<Prize::SCPrize> rewards;
    std::string msg;
    FIELDS(rank, rewards, msg)
};

}  // namespace Ashgrove::Http::Home

#pragma once

#include "game/http/game/records.h"
#include "game/http/prize/records.h"

namespace Ashgrove::Http::Society {

// A rung of the society's ladder. Ranks are numbered without gaps.
struct SCSocietyRankup : SCDataImage {
    std::string short_name;  // the letter on its crest
    int need_fame = 0;
    Array<Prize::SCPrize> prizes;
    FIELDS_BEFORE(SCDataImage, short_name, need_fame, prizes)
};

constexpr int TYPE_ORDER = 0, TYPE_DAILY = 1, TYPE_NORMAL = 2, TYPE_SUMMONER = 3, TYPE_EVENT = 5;

struct SCSocietyMission {
    int id = 0;
    int category = 0;
    Array<Prize::SCPrizeText> prizes;
    int type = 0;  // TYPE_...
    std::string title, desc;
    bool is_clear = false;  // achieved, and its prize waits
    bool is_received = false, is_new = false;
    int end_step = 0, now_step = 0;
    int64_t end_ts = 0;                        // none unless above 0
    std::shared_ptr<Game::SCTransition> trns;  // to where it can be done
    int smn_id = 0;                            // who is pictured beside it
    FIELDS(id, category, prizes, type, title, desc, is_clear, is_received, is_new, end_step, now_step, end_ts, trns,
           smn_id)
};

}  // namespace Ashgrove::Http::Society

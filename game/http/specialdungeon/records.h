#pragma once

#include "game/http/map/records.h"
#include "game/http/quest/records.h"

namespace Ashgrove::Http::SpecialDungeon {

// A dungeon that opens at certain times.
struct SCDungeon : SCDataImage {
    int64_t start_ts = 0, end_ts = 0;  // 0 for none
    bool is_new = false, is_open = false;
    std::shared_ptr<Map::SCDrop> drop;
    Array<Quest::SCQuestSpecialDungeon> quests;
    FIELDS_BEFORE(SCDataImage, start_ts, end_ts, is_new, is_open, drop, quests)
};

}  // namespace Ashgrove::Http::SpecialDungeon

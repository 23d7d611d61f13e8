#pragma once

#include "game/http/Message.h"
#include "game/http/devil/records.h"
#include "game/http/tutorial/records.h"

namespace Ashgrove::Http::Devil {

// What opens a screen on which devils are grown or given up: the box, and where its devils are in use.
struct StockResponse : Response {
    Array<SCDevil> stock;
    int devil_max = 0;
    Array<int64_t> parties, dungeon_parties, defence_parties, dispatch_devils;
    int64_t helper = 0;
    Array<Item::SCDevilItem> devil_item;
    std::shared_ptr<Tutorial::SCInGameTutorial> igt;
    Array<int64_t> tut_ingr_devils;  // that the tutorial works with; where one is grown, that comes first
    Array<int64_t> lent_devils;      // those of the stock that aren't the player's yet, and take no room
    FIELDS_BEFORE(Response, stock, devil_max, parties, dungeon_parties, defence_parties, dispatch_devils, helper,
                  devil_item, igt, tut_ingr_devils, lent_devils)
    NEEDS(devil_max)
};

}  // namespace Ashgrove::Http::Devil

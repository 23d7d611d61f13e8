#pragma once

#include "game/http/Message.h"
#include "game/http/daily/records.h"
#include "game/http/facility/records.h"
#include "game/http/tutorial/records.h"
#include "game/http/user/records.h"

namespace Ashgrove::Http::Daily {

struct DailyShopResponse : Response {
    Array<SCItem> items;
    Array<Prize::SCPrize> prizes;  // the roulette's slots
    int get_prize_idx = 0;         // the one that the player has just got; below 0 when no roulette is due
    int update_price = 0;          // CP for a new line-up
    std::shared_ptr<User::SCResource> resource;
    int64_t update_ts = 0;  // when a new one comes by itself
    std::shared_ptr<Facility::SCFacility> facility;
    std::shared_ptr<Tutorial::SCInGameTutorial> igt;
    FIELDS_BEFORE(Response, items, prizes, get_prize_idx, update_price, resource, update_ts, facility, igt)
    NEEDS(items)
};
struct DailyShopRequest : Message<DailyShopRequest, DailyShopResponse> {
    static constexpr Route route{.url = "DailyShop.do", .key = Key::None};
};

struct DailyShopBuyRequest : Message<DailyShopBuyRequest, Response> {
    static constexpr Route route{.url = "DailyShopBuy.do", .key = Key::None};
    int uniq = 0;
    FIELDS(uniq)
};

struct DailyShopUpdateResponse : Response {
    Array<SCItem> items;
    int64_t update_ts = 0;
    FIELDS_BEFORE(Response, items, update_ts)
    NEEDS(items)
};
struct DailyShopUpdateRequest : Message<DailyShopUpdateRequest, DailyShopUpdateResponse> {
    static constexpr Route route{.url = "DailyShopUpdate.do", .key = Key::None};
};

}  // namespace Ashgrove::Http::Daily

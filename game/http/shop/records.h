#pragma once

#include "game/http/item/records.h"

namespace Ashgrove::Http::Shop {

// A picture that leads to a product.
struct SCBanner {
    int64_t id = 0;  // the product's uniq
    std::string img;
    FIELDS(id, img)
};

// Something that is sold for one of the game's currencies.
struct SCProductItem : Item::SCPack {
    int list_type = 0;  // the shop's tab: 4 packs, 2 items, 3 farm
    bool is_offer = false;
    int tag_type = 0;  // other than 0: it is marked as limited
    bool is_buy_limit = false;
    int now_buy_num = 0, limit_buy_num = 0;  // in the present period
    int reset_type = 0;                      // the period: 1 a month, 2 a week, 3 a day, 4 reset_day days
    int reset_day = 0;
    int64_t restriction_ts = 0;  // of type 4: when it can be bought again
    FIELDS_BEFORE(SCPack, list_type, is_offer, tag_type, is_buy_limit, now_buy_num, limit_buy_num, reset_type,
                  reset_day, restriction_ts)
};

}  // namespace Ashgrove::Http::Shop

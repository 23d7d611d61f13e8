#pragma once

#include "game/http/item/records.h"

namespace Ashgrove::Http::Offer {

// Packs that are on sale for a while.
struct SCOffer {
    std::string name;
    Array<Item::SCPack> pcks;
    bool is_mlt = false;  // the player may buy more than one of them
    int type = 0;         // 0 only at this moment, 1 and 2 for a limited time
    std::string img;
    FIELDS(name, pcks, is_mlt, type, img)
};

// A gacha that is open for a while.
struct SCOfferGacha {
    std::string ofr_name, img;
    int64_t end_ts = 0;  // 0 when it isn't open
    int64_t add_tm = 0;  // milliseconds
    FIELDS(ofr_name, img, end_ts, add_tm)
};

// What the player gets for reaching a level.
struct SCLevelReward {
    int lv = 0;
    std::shared_ptr<Prize::SCPrize> reward;
    FIELDS(lv, reward)
};

// A pack whose prizes come as the player's level rises.
struct SCGrowupOffer {
    int64_t uniq = 0;
    std::string desc, img, product_id;
    bool is_bought = false;
    int type = 0, price = 0;
    Array<SCLevelReward> prizes;
    FIELDS(uniq, desc, img, product_id, is_bought, type, price, prizes)
};

}  // namespace Ashgrove::Http::Offer

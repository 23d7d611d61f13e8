#pragma once

#include "game/http/prize/records.h"

namespace Ashgrove::Http::Item {

struct SCItem {
    int id = 0;
    int num = 0;
    FIELDS(id, num)

    std::string ToJson() const;
    // Items that a battle used up, as the server reads them; empty without any.
    static std::string ToJson(const Array<SCItem>& items);
};

struct SCBattleItem : SCItem {
    bool is_use = false;  // whether the battle's item command offers it
    FIELDS_BEFORE(SCItem, is_use)
};

// An item that stands for a devil when others grow by it.
struct SCDevilItem : SCItem {
    int devil_id = 0;
    int devil_item_type = 0;  // ITEM_EFFECT_SKILL_POINT_DEVIL, _EXP_DEVIL or _EVOLVE_DEVIL
    int value = 0;
    FIELDS_BEFORE(SCItem, devil_id, devil_item_type, value)
};

// A row of the player's item list.
struct SCPrizeItem : Prize::SCPrize {
    int list_type = 0;  // ITEM_LIST_TYPE_...
    int sales = 0;      // macca for one
    FIELDS_BEFORE(SCPrize, list_type, sales)
};

// A kind of item.
struct SCBD : SCDataImage {
    std::string desc;
    int skill = 0;        // of a devil, which it performs in battle
    int effect_type = 0;  // ITEM_EFFECT_...
    FIELDS_BEFORE(SCDataImage, desc, skill, effect_type)
};

struct SCBDStamina : SCDataImage {
    int recover_type = 0;  // 1 AP, 2 PP, 3 gate dungeon points
    int point = 0;
    std::string desc;
    FIELDS_BEFORE(SCDataImage, recover_type, point, desc)
};

// A pack of prizes on offer.
struct SCPack {
    int64_t uniq = 0;
    std::string name, img;
    Array<Prize::SCPrize> prizes;
    std::string desc;
    int64_t end_ts = 0;
    int price = 0, org_price = 0;
    Server::Define::Game::ShopPriceType price_type = {};
    bool is_bought = false;
    std::shared_ptr<Prize::SCPrize> daily_prize;
    int64_t term_ts = 0;  // how long the daily prize still comes
    int login_day_num = 0;
    FIELDS(uniq, name, img, prizes, desc, end_ts, price, org_price, price_type, is_bought, daily_prize, term_ts,
           login_day_num)
};

}  // namespace Ashgrove::Http::Item

#pragma once

#include "game/http/SCData.h"
#include "game/http/define/Game.h"

// The buildings of the player's town.
namespace Ashgrove::Http::Facility {

// What a building makes by itself.
struct SCProduct {
    int item_id = 0;
    float resource_value = 0;  // an hour
    int resource_max = 0;      // that it can store
    int map_min_value = 0;     // from which on it can be collected
    FIELDS(item_id, resource_value, resource_max, map_min_value)
};

struct SCEffect {
    std::string detail;    // what a level changes ...
    std::string txt, num;  // ... and to what; num goes first
    FIELDS(detail, txt, num)
};

// A level of a building, and its price.
struct SCFacilityUpgrade {
    int level = 0;
    Server::Define::Game::ShopPriceType require_type = {};  // CP, macca or magnetite
    int require_num = 0;
    std::string require_text;
    bool can_upgrade = false;  // but for the price
    Array<SCEffect> effect;
    FIELDS(level, require_type, require_num, require_text, can_upgrade, effect)
};

struct SCFacility : SCDataImage {
    int type = 0;  // FACILITY_TYPE_...
    std::string desc, info_msg;
    bool is_open = false, is_add = false, is_badge = false;
    std::shared_ptr<SCProduct> product;
    int64_t max_value_ts = 0;  // when its store is full
    int level = 0, lv_max = 0;
    Array<SCFacilityUpgrade> upgrade;
    FIELDS_BEFORE(SCDataImage, type, desc, info_msg, is_open, is_add, is_badge, product, max_value_ts, level, lv_max,
                  upgrade)
};

// Somebody who stands in the town.
struct SCChara {
    int id = 0;
    int pos_id = 0;  // their place; the one on 1 speaks
    std::string img, name;
    FIELDS(id, pos_id, img, name)
};

struct SCWords {
    std::string msg;
    std::string voice;  // the number of its cue
    FIELDS(msg, voice)
};

}  // namespace Ashgrove::Http::Facility

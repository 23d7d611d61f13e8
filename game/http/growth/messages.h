#pragma once

#include "game/http/devil/stock.h"
#include "game/http/facility/records.h"
#include "game/http/loginbonus/records.h"

namespace Ashgrove::Http::Growth {

// What every message has by which a devil is fed with others.
struct Feeding {
    int64_t base_devil = 0;
    Array<int64_t> ingredient_devils;  // zeros stand for empty slots
    Array<int> devil_item_id, devil_item_num;
};

// The box, and what growing costs.
struct PricedResponse : Devil::StockResponse {
    std::shared_ptr<Item::SCItem> money;  // what is paid with, and how much of it the player has
    Array<int> cost_tbl;                  // by the base's rarity, from 1
    int fac_discount = 0;                 // per cent
    FIELDS_BEFORE(StockResponse, money, cost_tbl, fac_discount)
    NEEDS(devil_max, cost_tbl)
};

}  // namespace Ashgrove::Http::Growth

namespace Ashgrove::Http::Buildup {

struct BuildupResponse : Response {
    std::shared_ptr<Tutorial::SCInGameTutorial> igt, igt_skill, igt_maga, igt_evo;
    Array<int> finished_tutorial_id;
    std::shared_ptr<Facility::SCFacility> facility;
    FIELDS_BEFORE(Response, igt, igt_skill, igt_maga, igt_evo, finished_tutorial_id, facility)
    NEEDS(facility)
};
struct BuildupRequest : Message<BuildupRequest, BuildupResponse> {
    static constexpr Route route{.url = "Buildup.do"};
};

}  // namespace Ashgrove::Http::Buildup

namespace Ashgrove::Http::Enhance {

struct EnhanceResponse : Growth::PricedResponse {
    Array<int> rare_tbl;  // the experience that a material gives, by its rarity from 1
    int race_bns = 0;     // per cent more from one of the base's race
    int lv_bns = 0;       // thousandths more for each of its levels above 1
    FIELDS_BEFORE(PricedResponse, rare_tbl, race_bns, lv_bns)
};
struct EnhanceRequest : Message<EnhanceRequest, EnhanceResponse> {
    static constexpr Route route{.url = "Enhance.do", .timeout = 10};
};

struct EnhanceExecResponse : Response {
    int money = 0;         // that is left
    bool success = false;  // a great one
    std::shared_ptr<Devil::SCDevil> result_devil;
    FIELDS_BEFORE(Response, money, success, result_devil)
    NEEDS(money, result_devil)
};
struct EnhanceExecRequest : Message<EnhanceExecRequest, EnhanceExecResponse>, Growth::Feeding {
    static constexpr Route route{.url = "EnhanceExec.do"};
    FIELDS(base_devil, ingredient_devils, devil_item_id, devil_item_num)
};

}  // namespace Ashgrove::Http::Enhance

namespace Ashgrove::Http::Evolve {

struct EvolveResponse : Growth::PricedResponse {};
struct EvolveRequest : Message<EvolveRequest, EvolveResponse> {
    static constexpr Route route{.url = "Evolve.do", .timeout = 10};
};

struct EvolveExecResponse : Response {
    int money = 0;
    std::shared_ptr<Devil::SCDevil> result_devil;
    std::shared_ptr<LoginBonus::SCLoginBonusLimited> limited_bonus;  // a campaign that it has begun or stamped
    FIELDS_BEFORE(Response, money, result_devil, limited_bonus)
    NEEDS(money, result_devil)
};
struct EvolveExecRequest : Message<EvolveExecRequest, EvolveExecResponse>, Growth::Feeding {
    static constexpr Route route{.url = "EvolveExec.do"};
    FIELDS(base_devil, ingredient_devils, devil_item_id, devil_item_num)
};

}  // namespace Ashgrove::Http::Evolve

namespace Ashgrove::Http::Awaken {

struct AwakenResponse : Devil::StockResponse {
    Array<Item::SCItem> item;  // that awakening takes, and the scroll
    float awaken_bonus = 0;    // times a devil's five values
    FIELDS_BEFORE(StockResponse, item, awaken_bonus)
    NEEDS(devil_max, item)
};
struct AwakenRequest : Message<AwakenRequest, AwakenResponse> {
    static constexpr Route route{.url = "Awaken.do", .timeout = 10};
};

struct AwakenExecResponse : Response {
    std::shared_ptr<Devil::SCDevil> result_devil;
    FIELDS_BEFORE(Response, result_devil)
    NEEDS(result_devil)
};
struct AwakenExecRequest : Message<AwakenExecRequest, AwakenExecResponse> {
    static constexpr Route route{.url = "AwakenExec.do"};
    int64_t devil = 0;
    int use_scroll = 0;
    FIELDS(devil, use_scroll)
};

}  // namespace Ashgrove::Http::Awaken

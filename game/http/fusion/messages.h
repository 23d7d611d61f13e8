#pragma once

#include "game/http/devil/stock.h"
#include "game/http/facility/records.h"
#include "game/http/offer/records.h"

namespace Ashgrove::Http::Fusion {

// The magnetite that two devils of this mean rarity cost at the least.
struct SCResourceTable {
    float material_avg = 0;
    Array<int> tgt_rarity;  // by the rarity of what comes out
    FIELDS(material_avg, tgt_rarity)
};

// All that it takes to foresee a fusion.
struct FusionResponse : Devil::StockResponse {
    int magn_own = 0;
    Array<int64_t> skl_edt_devils;
    Array<int> get_devil;  // the kinds that the player has ever had
    Array<int> recipe;     // absent: all that there are
    // Kinds that the player can't make yet, by the reason; those of limit_invalid never come of two devils.
    Array<int> limit_level, limit_quest, limit_dungeon, limit_pict, limit_invalid, limit_level_cap;
    std::shared_ptr<Facility::SCFacility> facility;
    int fac_level = 0;
    bool double_lock = false, multi_lock = false;
    Array<SCResourceTable> mag_tbl;
    Array<int> result_grad_thr;              // from these grades on ...
    Array<float> result_grad_val;            // ... each grade that is gained costs this much
    Array<int> exp_bonus_per, mag_disc_per;  // by the facility's level, from 1; the last holds for all further ones
    FIELDS_BEFORE(StockResponse, magn_own, skl_edt_devils, get_devil, recipe, limit_level, limit_quest, limit_dungeon,
                  limit_pict, limit_invalid, limit_level_cap, facility, fac_level, double_lock, multi_lock, mag_tbl,
                  result_grad_thr, result_grad_val, exp_bonus_per, mag_disc_per)
    NEEDS(devil_max, magn_own)
};
struct FusionRequest : Message<FusionRequest, FusionResponse> {
    static constexpr Route route{.url = "Fusion.do", .timeout = 10};
};

struct MultiFusionExecResponse : Response {
    std::shared_ptr<Devil::SCDevil> result;
    std::string greeting;  // its first words
    std::shared_ptr<Offer::SCOffer> offer;
    FIELDS_BEFORE(Response, result, greeting, offer)
    NEEDS(result)
};
struct MultiFusionExecRequest : Message<MultiFusionExecRequest, MultiFusionExecResponse> {
    static constexpr Route route{.url = "MultiFusionExec.do"};
    int recipe_id = 0;
    Array<int64_t> uniqs;  // in the recipe's order
    FIELDS(recipe_id, uniqs)
};

struct FusionExecResponse : MultiFusionExecResponse {
    bool accident = false;
    FIELDS_BEFORE(MultiFusionExecResponse, accident)
};
struct FusionExecRequest : Message<FusionExecRequest, FusionExecResponse> {
    static constexpr Route route{.url = "FusionExec.do"};
    int64_t uniq_a = 0, uniq_b = 0;
    int id = 0;  // the kind that the player was promised
    FIELDS(uniq_a, uniq_b, id)
};

}  // namespace Ashgrove::Http::Fusion

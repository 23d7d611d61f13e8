#pragma once

#include "game/http/growth/messages.h"

namespace Ashgrove::Http::Learn {

struct LearnResponse : Devil::StockResponse {};
struct LearnRequest : Message<LearnRequest, LearnResponse> {
    static constexpr Route route{.url = "Learn.do", .timeout = 10};
};

struct LearnExecResponse : Response {
    std::shared_ptr<Devil::SCDevil> result_devil;
    FIELDS_BEFORE(Response, result_devil)
    NEEDS(result_devil)
};
struct LearnExecRequest : Message<LearnExecRequest, LearnExecResponse> {
    static constexpr Route route{.url = "LearnExec.do"};
    int64_t base_devil = 0, ingredient_devil = 0;
    int skl_idx = 0;  // the base's slot, from 1
    int skl_id = 0;   // the slot's own skill asks for a rank-up
    FIELDS(base_devil, ingredient_devil, skl_idx, skl_id)
};

// The points that a material gives.
struct PointTables {
    Array<int> rarity_point_ary;                 // one of the base's rarity, by the rarity of their kinds
    int point_add_base = 0, point_div_base = 0;  // one of the base's kind: the first, and its grade by the second
};
struct LearnPointGetResponse : Devil::StockResponse, PointTables {
    FIELDS_BEFORE(StockResponse, rarity_point_ary, point_add_base, point_div_base)
};
struct LearnPointGetRequest : Message<LearnPointGetRequest, LearnPointGetResponse> {
    static constexpr Route route{.url = "LearnPointGet.do", .timeout = 10};
};

struct LearnPointGetExecResponse : Response {
    int get_point = 0;
    std::shared_ptr<Devil::SCDevil> result_devil;
    FIELDS_BEFORE(Response, get_point, result_devil)
    NEEDS(result_devil)
};
struct LearnPointGetExecRequest : Message<LearnPointGetExecRequest, LearnPointGetExecResponse>, Growth::Feeding {
    static constexpr Route route{.url = "LearnPointGetExec.do"};
    FIELDS(base_devil, ingredient_devils, devil_item_id, devil_item_num)
};

}  // namespace Ashgrove::Http::Learn

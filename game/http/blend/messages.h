/*
 * Exchanges items for others, at a cost in macca, in two steps. BlendRequest fetches the recipes
 * together with items and macca. BlendExecRequest then names one exchange by its two item ids, and
 * its reply brings items and macca again but no recipes, so those of the first reply have to be
 * kept for as long as they are needed.
 */
#pragma once

#include "game/http/Message.h"
#include "game/http/facility/records.h"
#include "game/http/item/records.h"
#include "game/http/tutorial/records.h"

namespace Ashgrove::Http::Blend {

// A recipe: so many of one item become so many of another, for macca.
struct SCBlendBase {
    int mat_id = 0, mat_num = 0;
    int create_id = 0, create_num = 0;
    int cost = 0;
    FIELDS(mat_id, mat_num, create_id, create_num, cost)
};

struct BlendResponse : Response {
    Array<Item::SCItem> items;  // three of each family
    Array<SCBlendBase> blend_data;
    int macca = 0;
    std::shared_ptr<Facility::SCFacility> facility;
    std::shared_ptr<Tutorial::SCInGameTutorial> igt;
    FIELDS_BEFORE(Response, items, blend_data, macca, facility, igt)
    NEEDS(items, blend_data, macca)
};
struct BlendRequest : Message<BlendRequest, BlendResponse> {
    static constexpr Route route{.url = "Blend.do"};
};

struct BlendExecResponse : Response {
    Array<Item::SCItem> items;
    int macca = 0;
    FIELDS_BEFORE(Response, items, macca)
    NEEDS(items, macca)
};
struct BlendExecRequest : Message<BlendExecRequest, BlendExecResponse> {
    static constexpr Route route{.url = "BlendExec.do"};
    // Only the ids are sent; amounts and cost stand in SCBlendBase.
    int before_item_id = 0, after_item_id = 0;
    FIELDS(before_item_id, after_item_id)
};

}  // namespace Ashgrove::Http::Blend

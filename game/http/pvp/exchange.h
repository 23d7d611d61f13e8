/*
 * Exchanges arena coins for the one product that uniq names; the reply brings the item list and
 * the remaining coins together, so both can be updated at once.
 */
#pragma once

#include "game/http/Message.h"
#include "game/http/shop/records.h"

// The arena's exchange shop.
namespace Ashgrove::Http::Pvp {

struct PvpExchangeExecResponse : Response {
    Array<Shop::SCProductItem> item_list;
    int pvp_coin = 0;  // that are left
    FIELDS_BEFORE(Response, item_list, pvp_coin)
};
struct PvpExchangeExecRequest : Message<PvpExchangeExecRequest, PvpExchangeExecResponse> {
    static constexpr Route route{.url = "PvpExchangeExec.do"};
    int64_t uniq = 0;
    FIELDS(uniq)
};

}  // namespace Ashgrove::Http::Pvp

/*
 * Covers the sale of devils in two steps: one request opens the screen with the box and what the
 * player owns, the next sends the chosen devils and gets the proceeds. The second reply needs its
 * item list.
 */
#pragma once

#include "game/http/devil/stock.h"
#include "game/http/item/records.h"
#include "game/http/prize/records.h"

namespace Ashgrove::Http::DevilSale {

struct DevilSaleResponse : Devil::StockResponse {
    Array<int64_t> skl_edt_devils;
    std::shared_ptr<Item::SCItem> money, ticket;  // how many the player has
    FIELDS_BEFORE(StockResponse, skl_edt_devils, money, ticket)
};
struct DevilSaleRequest : Message<DevilSaleRequest, DevilSaleResponse> {
    static constexpr Route route{.url = "DevilSale.do", .timeout = 10};
};

struct DevilSaleExecResponse : Response {
    Array<Prize::SCPrizeText> item;  // the proceeds
    FIELDS_BEFORE(Response, item)
    NEEDS(item)
};
struct DevilSaleExecRequest : Message<DevilSaleExecRequest, DevilSaleExecResponse> {
    static constexpr Route route{.url = "DevilSaleExec.do"};
    // 64-bit like SCDevil::uniq, not the int id of a kind.
    Array<int64_t> devils;
    FIELDS(devils)
};

}  // namespace Ashgrove::Http::DevilSale

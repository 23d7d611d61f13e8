#pragma once

#include "game/http/SCData.h"

namespace Ashgrove::Http::DevilSale {

// What a devil of these grades sells for.
struct SCDevilSalePrice {
    int grade_from = 0, grade_to = 0;
    int money_price = 0;  // macca
    int ticket_num = 0;
    FIELDS(grade_from, grade_to, money_price, ticket_num)
};

struct SCDevilSaleData {
    Array<SCDevilSalePrice> price_tbl;              // the first that covers a grade holds
    int prem_rate_money = 0, prem_rate_ticket = 0;  // times as much for a devil with an archetype
    FIELDS(price_tbl, prem_rate_money, prem_rate_ticket)
};

}  // namespace Ashgrove::Http::DevilSale

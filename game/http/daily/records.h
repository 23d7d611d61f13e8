#pragma once

#include "game/http/prize/records.h"

namespace Ashgrove::Http::Daily {

// A good of the daily shop, which can be bought once.
struct SCItem : Prize::SCPrizeEx {
    int uniq = 0;
    int price = 0;  // in macca
    bool is_bought = false;
    FIELDS_BEFORE(SCPrizeEx, uniq, price, is_bought)
};

}  // namespace Ashgrove::Http::Daily

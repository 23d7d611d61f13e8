#pragma once

#include "game/http/devil/records.h"
#include "game/http/prize/records.h"

namespace Ashgrove::Http::LoginBonus {

// A cycle of days, each with its prize.
struct SCLoginBonusBase {
    Array<Prize::SCPrize> items;
    int day = 0;  // today, from 1
    std::string img;
    FIELDS(items, day, img)
};

struct SCLoginBonusRegular : SCLoginBonusBase {};

struct SCLoginBonusEvent : SCLoginBonusBase {
    std::string term;  // as it is shown
    FIELDS_BEFORE(SCLoginBonusBase, term)
};

struct SCLoginBonusLimited : SCLoginBonusBase {
    std::string title;
    std::shared_ptr<Devil::SCDevil> devil;  // whose campaign it is
    FIELDS_BEFORE(SCLoginBonusBase, title, devil)
};

// All that the player gets for coming today.
struct SCLoginBonus {
    std::shared_ptr<SCLoginBonusRegular> regular;
    std::shared_ptr<SCLoginBonusEvent> evt;
    Array<SCLoginBonusLimited> limited;
    FIELDS(regular, evt, limited)
};

}  // namespace Ashgrove::Http::LoginBonus

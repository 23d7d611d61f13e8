#pragma once

#include "game/http/prize/records.h"

namespace Ashgrove::Http::Mission {

struct SCMessage {
    std::string title, desc;
    FIELDS(title, desc)
};

// An order that the player has just carried out, and what comes of it.
struct SCOrder {
    std::shared_ptr<SCMessage> current;
    Array<SCMessage> next;  // the orders that it opens
    Array<Prize::SCPrizeText> prizes;
    std::string drama_path;  // a story that is played then
    FIELDS(current, next, prizes, drama_path)
};

}  // namespace Ashgrove::Http::Mission

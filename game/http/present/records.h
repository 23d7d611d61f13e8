#pragma once

#include "game/http/devil/records.h"

namespace Ashgrove::Http::Present {

// A prize that waits in the present box.
struct SCPresent : Prize::SCPrize {
    int64_t present_id = 0;
    std::string message;
    std::string name;  // empty when the prize's own is shown
    int64_t create_ts = 0;
    std::shared_ptr<Devil::SCDevil> dvl;  // the devil that the player will get
    FIELDS_BEFORE(SCPrize, present_id, message, name, create_ts, dvl)
};

}  // namespace Ashgrove::Http::Present

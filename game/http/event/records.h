#pragma once

#include "game/http/SCData.h"

namespace Ashgrove::Http::Event {

// An event that runs for some days.
struct SCBD {
    std::string ticker;
    int event_type = 0;                    // EVENT_TYPE_...
    int64_t term_start = 0, term_end = 0;  // from the first up to, but not at, the second
    int area_type = 0;                     // AREA_TYPE_...
    FIELDS(ticker, event_type, term_start, term_end, area_type)
};

}  // namespace Ashgrove::Http::Event

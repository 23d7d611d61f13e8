#pragma once

#include "game/http/SCData.h"

namespace Ashgrove::Http::CP {

// What CP is called and how it looks.
struct SCBD : SCDataImage {
    std::string desc;
    FIELDS_BEFORE(SCDataImage, desc)
};

}  // namespace Ashgrove::Http::CP

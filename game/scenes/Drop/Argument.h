/*
 * Carries the drop record to the card; it may be null.
 */
#pragma once

#include "game/http/map/records.h"

namespace Ashgrove::Scenes::Drop {

struct Argument {
    static constexpr const char* scene = "Drop";
    std::shared_ptr<const Http::Map::SCDrop> drop;
};

}  // namespace Ashgrove::Scenes::Drop

/*
 * Carries the quick list's data into its scene; null gives an empty list.
 */
#pragma once

#include "game/http/map/records.h"

namespace Ashgrove::Scenes::Map::QuickList {

struct Argument {
    static constexpr const char* scene = "Map.QuickList";
    std::shared_ptr<Http::Map::SCQuick> quick;
};

}  // namespace Ashgrove::Scenes::Map::QuickList

#pragma once

#include "game/http/map/records.h"

namespace Ashgrove::Scenes::Drop {

struct Argument {
    std::shared_ptr<const Http::Map::SCDrop> drop;
};

}  // namespace Ashgrove::Scenes::Drop

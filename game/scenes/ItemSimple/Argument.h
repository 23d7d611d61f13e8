#pragma once

#include "game/http/prize/records.h"

namespace Ashgrove::Scenes::ItemSimple {

struct Argument {
    Http::Prize::SCPrize prize;
};

}  // namespace Ashgrove::Scenes::ItemSimple

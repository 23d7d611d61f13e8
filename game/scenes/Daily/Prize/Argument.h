#pragma once

#include "game/http/prize/records.h"

namespace Ashgrove::Scenes::Daily::Prize {

// The player has seen the prize.
struct Result {};

struct Argument {
    static constexpr const char* scene = "Daily.Prize";
    using Result = Prize::Result;
    Http::Array<Http::Prize::SCPrize> prizes;
    int get_prize_idx = -1;
};

}  // namespace Ashgrove::Scenes::Daily::Prize

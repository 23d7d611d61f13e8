#pragma once

#include "game/http/prize/records.h"

namespace Ashgrove::Scenes::Daily::Prize {

struct Argument {
    static constexpr const char* scene = "Daily.Prize";
    Http::Array<Http::Prize::SCPrize> prizes;
    int get_prize_idx = -1;
};

// The player has seen the prize.
struct Result {};

}  // namespace Ashgrove::Scenes::Daily::Prize

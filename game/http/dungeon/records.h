#pragma once

#include "game/http/SCData.h"

namespace Ashgrove::Http::Dungeon {

// Hours of the day at which the gate dungeon is open, on the player's clock.
struct SCGDSchedule {
    int start_hour = 0, start_min = 0;
    int end_hour = 0, end_min = 0;
    FIELDS(start_hour, start_min, end_hour, end_min)
};

}  // namespace Ashgrove::Http::Dungeon

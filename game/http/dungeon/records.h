#pragma once

#include "game/http/SCData.h"

namespace Ashgrove::Http::Dungeon {

// Hours of the day at which the gate dungeon is open, on the player's clock.
struct SCGDSchedule {
    int start_hour = 0, start_min = 0;
    int end_hour = 0, end_min = 0;
    FIELDS(start_hour, start_min, end_hour, end_min)
};

struct SCMoonEffect {
    int eff_id = 0;  // GATE_DUNGEON_MOON_EFFECT_...
    int eff_param = 0;
    std::string eff_desc;  // with a place for eff_param
    FIELDS(eff_id, eff_param, eff_desc)
};

// A phase of the gate dungeon's moon.
struct SCMoonAge {
    int num = 0;  // from 0
    std::string desc;
    int sec = 0;  // how long it lasts
    Array<SCMoonEffect> eff;
    FIELDS(num, desc, sec, eff)
};

}  // namespace Ashgrove::Http::Dungeon

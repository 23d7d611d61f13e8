#pragma once

#include "game/http/SCData.h"

namespace Ashgrove::Http::Quest {

// Something to achieve in a quest's battle.
struct SCMission {
    int id = 0;   // BATTLE_MISSION_TYPE_...
    int val = 0;  // the attribute, for the types that name one
    FIELDS(id, val)
};

}  // namespace Ashgrove::Http::Quest

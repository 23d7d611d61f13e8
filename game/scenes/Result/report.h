#pragma once

#include "game/common/words.h"
#include "game/http/battle/messages.h"

namespace Ashgrove::Scenes::Battle {
class GameManager;
}

namespace Ashgrove::Scenes::Result {

// What the server has made of a battle, of whatever kind it was. Without a reward it has refused, by that code.
struct Outcome : Http::Battle::BattleResultResponse {
    std::shared_ptr<Http::Prize::SCPrize> floor_reward;
    std::shared_ptr<Http::Dungeon::SCFloorContext> floorCtx;
    std::shared_ptr<Http::Battle::SCPvp> pvp;
    int refusal = 0;
};

// Tells the server how the battle went, by the message of its kind.
Task<Outcome> report(std::shared_ptr<Battle::GameManager> battle);

}  // namespace Ashgrove::Scenes::Result

#pragma once

#include "game/features/party/Model.h"
#include "game/http/tutorial/records.h"

namespace Ashgrove::Scenes::BattlePartySelect {

// Both numbers are the same when the player has picked none.
struct Result : Game::Party::Returned {
    int selectIdx = 0;
    int prevPartyIdx = 0, partyIdx = 0;
};

// The slot of a screen before a battle that a party is picked for.
struct Argument {
    static constexpr const char* scene = "BattlePartySelect";
    using Result = BattlePartySelect::Result;
    Game::Party::ModelRef model = {};
    int selectIdx = 0;  // 0 main, 1 sub
    int partyIdx = 0;   // the number of the party in it
    std::shared_ptr<const Http::Tutorial::SCInGameTutorial> igt = {};
};

}  // namespace Ashgrove::Scenes::BattlePartySelect

#pragma once

#include "game/features/party/Model.h"
#include "game/http/tutorial/records.h"

namespace Ashgrove::Scenes::BattlePartySelect {

// The slot of a screen before a battle that a party is picked for.
struct Argument {
    static constexpr const char* scene = "BattlePartySelect";
    Game::Party::ModelRef model = {};
    int selectIdx = 0;  // 0 main, 1 sub
    int partyIdx = 0;   // the number of the party in it
    std::shared_ptr<const Http::Tutorial::SCInGameTutorial> igt = {};
};

}  // namespace Ashgrove::Scenes::BattlePartySelect

#pragma once

#include "game/features/party/Model.h"

namespace Ashgrove::Scenes::BattlePartySelect {

// Both numbers are the same when the player has picked none.
struct Result : Game::Party::Returned {
    int selectIdx = 0;
    int prevPartyIdx = 0, partyIdx = 0;
};

}  // namespace Ashgrove::Scenes::BattlePartySelect

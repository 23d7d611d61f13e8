#pragma once

#include "game/features/party/Model.h"

namespace Ashgrove::Scenes::BattlePartyInfo {

struct Argument {
    Game::Party::PartyRef party = {};
};

}  // namespace Ashgrove::Scenes::BattlePartyInfo

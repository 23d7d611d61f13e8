/*
 * Carries the party whose summoner's skills are shown; it may be empty.
 */
#pragma once

#include "game/features/party/Model.h"

namespace Ashgrove::Scenes::BattlePartyInfo {

struct Argument {
    static constexpr const char* scene = "BattlePartyInfo";
    Game::Party::PartyRef party = {};
};

}  // namespace Ashgrove::Scenes::BattlePartyInfo

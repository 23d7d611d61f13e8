#pragma once

namespace Ashgrove::Scenes::BattleQuestParty {

// The player has gone back without a battle.
struct Result {};

}  // namespace Ashgrove::Scenes::BattleQuestParty

#pragma once

namespace Ashgrove::Scenes::BattleSpecialDungeonParty {

// The player has gone back without a battle.
struct Result {};

}  // namespace Ashgrove::Scenes::BattleSpecialDungeonParty

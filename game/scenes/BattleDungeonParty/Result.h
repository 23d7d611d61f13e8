#pragma once

namespace Ashgrove::Scenes::BattleDungeonParty {

// The player has gone back without a battle.
struct Result {};

}  // namespace Ashgrove::Scenes::BattleDungeonParty

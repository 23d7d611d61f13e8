#pragma once

namespace Ashgrove::Scenes::SpecialDungeonHelper {

// The player has gone back without a battle.
struct Result {};

}  // namespace Ashgrove::Scenes::SpecialDungeonHelper

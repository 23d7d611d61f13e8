#pragma once

#include <optional>

namespace Ashgrove::Scenes::Battle {

// For the same: the dice of every battle on screen begin with this, and not with the time.
inline std::optional<int> fixedSeed;

// Ends the battle on screen as won, for whoever tries the game out. False while there is none that has begun.
bool skipBattle();

}  // namespace Ashgrove::Scenes::Battle

#pragma once

#include <optional>

namespace Ashgrove::Scenes::Battle {

// For whoever tries the game out. Ends the battle on screen as won; false while there is none that has begun.
bool skipBattle();

// For the same: the dice of every battle on screen begin with this, and not with the time.
inline std::optional<int> fixedSeed;

}  // namespace Ashgrove::Scenes::Battle

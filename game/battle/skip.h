#pragma once

namespace Ashgrove::Scenes::Battle {

// Ends the battle on screen as won, for whoever tries the game out. False while there is none that has begun.
bool skipBattle();

}  // namespace Ashgrove::Scenes::Battle

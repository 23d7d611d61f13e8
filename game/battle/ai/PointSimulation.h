#pragma once

#include "game/battle/rules/forward.h"

namespace Ashgrove::Scenes::Battle::PointSimulation {

// Chooses the command and the targets of the action's unit: tries out its attack and all of its skills on everybody,
// counts the points that the table of its kind gives for what would come of it, and takes the best. It knows no more
// than the player does. The battle stays as it is, but for its dice.
void simulate(Action& action);

}  // namespace Ashgrove::Scenes::Battle::PointSimulation

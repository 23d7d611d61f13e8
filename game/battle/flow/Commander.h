#pragma once

#include "game/battle/rules/forward.h"

namespace Ashgrove::Scenes::Battle {

// Decides for the units that the player doesn't steer.
//
// The action knows who acts and who stands against it (oppositeGroup), and says to attack. Each choice leaves the whole
// command in it, with its name for the banner, and the targets.
class Commander {
public:
    virtual ~Commander() = default;

    // An enemy, as clever as its record says (Data().ai_type).
    virtual void chooseForEnemy(Action& action) = 0;
    // A friend's helper, and the player's own units in an automatic battle.
    virtual void chooseForPlayer(Action& action) = 0;
    // A charmed unit of either side, which turns against its own.
    virtual void chooseForCharmed(Action& action) = 0;
};

}  // namespace Ashgrove::Scenes::Battle

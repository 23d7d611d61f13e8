/*
 * Chooses commands without a human, for enemies, for the player's units and for charmed ones.
 */
#pragma once

#include "game/battle/flow/Commander.h"

namespace Ashgrove::Scenes::Battle {

class ComputerPlayer : public Commander {
public:
    void chooseForEnemy(Action& action) override;
    void chooseForPlayer(Action& action) override;
    void chooseForCharmed(Action& action) override;
};

}  // namespace Ashgrove::Scenes::Battle

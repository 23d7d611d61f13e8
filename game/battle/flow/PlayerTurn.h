#pragma once

#include "game/battle/flow/Flow.h"

namespace Ashgrove::Scenes::Battle {

// The player's side has its turn: its units act one after another, as long as it has icons.
class PlayerTurn : public virtual Flow {
protected:
    void PlayerStart_Init();
    void PlayerStart_Proc();
    void PlayerSelect_Init();
    void PlayerBeforeAction_Proc();

private:
    ModelDevil* unit_ = nullptr;  // whose turn it is
};

}  // namespace Ashgrove::Scenes::Battle

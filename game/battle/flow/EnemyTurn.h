#pragma once

#include "game/battle/flow/Flow.h"

namespace Ashgrove::Scenes::Battle {

// The enemies have their turn.
class EnemyTurn : public virtual Flow {
protected:
    void EnemyStart_Init();
    void EnemyStart_Proc();
    void EnemyFill_Init();
    void EnemyFill_Proc();
    void EnemySelect_Init();
    void EnemyBeforeAction_Proc();
    void EnemyCommand_Init();
    void EnemyCommand_Proc();

private:
    void chooseCommand(ModelDevil& unit);

    ModelDevil* unit_ = nullptr;  // whose turn it is
    bool isHeld_ = false;         // a tutorial comes before its command
};

}  // namespace Ashgrove::Scenes::Battle

#pragma once

#include "game/battle/flow/Flow.h"

namespace Ashgrove::Scenes::Battle {

// A command is carried out, by either side, and decides how the battle goes on.
class Actions : public virtual Flow {
protected:
    void PlayerAction_Init();
    void PlayerAction_Proc();
    void PlayerAction_Term();
    void EnemyAction_Init();
    void EnemyAction_Proc();
    void EnemyAction_Term() { battle.data.UpdateLivingList(); }

    bool endsWave() override;

private:
    engine::Routine perform();
    void begin(bool isFree);
    void goOn(bool isPlayer);
};

}  // namespace Ashgrove::Scenes::Battle

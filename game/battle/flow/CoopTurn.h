#pragma once

#include "game/battle/flow/Flow.h"

namespace Ashgrove::Scenes::Battle {

// Other players fight the same gatekeeper. When the player's turn is over, their hits fall, too.
class CoopTurn : public virtual Flow {
protected:
    void CooperativeConnect_Init() { wait(fetch()); }
    void CooperativeConnect_Proc();
    void CooperativeDamage_Init();
    void CooperativeDamage_Proc();
    void CooperativeDamageAction_Init();
    void CooperativeDamageAction_Proc();

private:
    engine::Routine fetch();
    engine::Routine hit(ModelDevil& gatekeeper);

    Http::Battle::GateKeeperSupportDamageResponse support_;
};

}  // namespace Ashgrove::Scenes::Battle

#pragma once

#include "game/battle/flow/Flow.h"

namespace Ashgrove::Scenes::Battle {

// Another party of the player's takes over, by choice or after a fall. It costs the rest of the turn.
class PartyChange : public virtual Flow {
protected:
    void ReturnGroup_Init();
    void ReturnGroup_Proc();
    void ChangeSummoner_Init();
    void ChangeSummonerAnim_Init();
    void ChangeSummonerAnim_Proc();
    void ChangeTurnToEnemy_Init();
};

}  // namespace Ashgrove::Scenes::Battle

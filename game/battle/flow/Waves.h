#pragma once

#include "game/battle/flow/Flow.h"

namespace Ashgrove::Scenes::Battle {

// A battle and its waves come onto the stage, and one leads to the next.
class Waves : public virtual Flow {
protected:
    void LoadInit_Init();
    void LoadInit_Proc();
    void BattleStart_Init();
    void BattleStart_Proc();
    void WaveStart_Init();
    void WaveStart_Proc();
    void WaveEnd_Init();
    void ConnectNextWave_Init();
    void ConnectNextWave_Proc();
    void LoadNext_Init() { wait(show.waveLoads()); }
    void LoadNext_Proc();
    // Goes through the waves that are left without a fight.
    void Skip_Init();
    void Skip_Proc();

private:
    void meetEnemies();  // from then on it is known who moves first
    engine::Routine fetchNextWave();
};

}  // namespace Ashgrove::Scenes::Battle

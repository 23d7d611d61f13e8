#pragma once

#include "game/battle/flow/Flow.h"

namespace Ashgrove::Scenes::Battle {

// A story is told before a wave, or after the victory.
class Stories : public virtual Flow {
protected:
    void DramaConnect_Init();
    void DramaConnect_Proc() { goOn(State::DramaLoad); }
    void DramaLoad_Init() { wait(show.loadsStory()); }
    void DramaLoad_Proc() { goOn(State::DramaProc); }
    void DramaProc_Init() { wait(show.playsStory()); }
    void DramaProc_Proc() { goOn(State::DramaTerm); }
    void DramaTerm_Init();

private:
    void goOn(State next) {
        if (!isWaiting()) SetMode(next);
    }
};

}  // namespace Ashgrove::Scenes::Battle

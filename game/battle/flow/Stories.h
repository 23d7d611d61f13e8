#pragma once

#include "game/battle/flow/Flow.h"
#include "game/battle/flow/StoryPlayer.h"

namespace Ashgrove::Scenes::Battle {

// A story is told before a wave, or after the victory.
class Stories : public virtual Flow {
protected:
    ~Stories() override { wait({}); }  // what is being told goes before its player

    void DramaConnect_Init();
    void DramaConnect_Proc();
    void DramaLoad_Init();
    void DramaLoad_Proc();
    void DramaProc_Init() { wait(dramaPlayer_->Play()); }
    void DramaProc_Proc();
    void DramaTerm_Init();

private:
    const std::string& path() const;
    engine::Routine fetch();
    engine::Routine load();
    void toDramaNext();

    Http::Drama::DramaResponse script_;
    std::unique_ptr<StoryPlayer> dramaPlayer_;
};

}  // namespace Ashgrove::Scenes::Battle

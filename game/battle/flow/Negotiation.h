#pragma once

#include "game/battle/flow/Flow.h"

namespace Ashgrove::Scenes::Battle {

// One enemy of a wave can be talked to: it joins the player, goes away, wants something, or is angry.
class Negotiation : public virtual Flow {
protected:
    bool canTalk() const override;
    void GotoTalk() override;
    bool opensTalk() override;
    void Talk_Init();
    void Talk_Proc();

private:
    ModelDevil* GetTalkTargetDevil() const;
    engine::Routine talk(ModelDevil& enemy);
    // What the enemy gives and takes comes true.
    void take(const Http::Battle::BattleTalkResponse& reply);

    int talkType_ = 0;
    int talkWave_ = -1;         // the last in which anybody has talked ...
    int endedWave_ = -1;        // ... and nobody will any more
    bool isRefused_ = false;    // by the server, so it would be again
    bool isDenied_ = false;     // this time
    Http::Item::SCItem asked_;  // what the enemy wants, and how many the player had then
    Http::Battle::TalkResult result_{};
};

}  // namespace Ashgrove::Scenes::Battle

#pragma once

#include "game/battle/flow/Flow.h"

namespace Ashgrove::Scenes::Battle {

// The battle is won, lost or given up. After a defeat the player may pay to go on.
class Outcome : public virtual Flow {
protected:
    void Result_Init();
    void EnemyBossDead_Init();
    void EnemyBossDead_Proc();
    void PreTerm_Init() { wait(show.tutorialEnds()); }
    void PreTerm_Proc();
    void ResultLose_Init();
    void ResultLose_Proc();
    void FadeOutLose_Init() { wait(show.fadesOut()); }
    void FadeOutLose_Proc();
    void Continue_Init() { wait(offerContinue()); }
    void Continue_Proc() { keepsWaiting(); }
    void Term_Init();

private:
    void win();
    bool isTutorialLost() const;
    engine::Routine goOnTeaching();
    engine::Routine offerContinue();
    engine::Routine fightOn();
    // Everybody is as at the beginning.
    void ResetParty();
};

}  // namespace Ashgrove::Scenes::Battle

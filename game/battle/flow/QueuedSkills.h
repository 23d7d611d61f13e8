#pragma once

#include "game/battle/flow/Flow.h"

namespace Ashgrove::Scenes::Battle {

// Skills that fire without a command are played one by one, between the actions: those of a supporter, of the
// summoners, and of the devils themselves.
class QueuedSkills : public virtual Flow {
protected:
    void PlayerSummonerHelpSkill_Init();
    void PlayerSummonerHelpSkill_Proc();
    void PlayerSummonerSkill_Init() { play(summonerSkills, true, State::PlayerCondDevilSkill); }
    void PlayerCondDevilSkill_Init() { play(devilSkills, true, State::PlayerSelect); }
    void EnemySummonerHelpSkill_Init() { SetMode(State::EnemySummonerSkill); }
    void EnemySummonerSkill_Init() { play(summonerSkills, false, State::EnemyCondDevilSkill); }
    void EnemyCondDevilSkill_Init() { play(devilSkills, false, State::EnemySelect); }
    void SpecialSkill_Init();
    void SpecialSkill_Proc();
    void SpecialSkillEnd_Init();

private:
    void play(Queue& queue, bool isPlayer, State next);
    void endQueue();

    Queue* spSkill_ = nullptr;  // is being played
};

}  // namespace Ashgrove::Scenes::Battle

#pragma once

#include <array>
#include <functional>
#include <vector>

#include "game/battle/rules/forward.h"

namespace Ashgrove::Scenes::Battle {

// A skill that is to be played by itself, since its moment has come: for a unit's passive skill, or for a summoner's.
struct Conditional {
    bool IsPlayer;                             // the side that it is played for
    const Skill* SkillBD;                      // the one to play; a summoner's may be none
    ModelDevil* Model = nullptr;               // the unit ...
    const Skill* Origin = nullptr;             // ... and its passive skill
    const SummonerSkill* SmSkillBD = nullptr;  // or the summoner's skill
    std::function<void(const Conditional&)> OnFinish = nullptr;
};

// Watches for the moments and events of a battle for which skills wait.
class ConditionalManager {
public:
    explicit ConditionalManager(GameManager& battle) : battle_(battle) {}

    // Moments, which hold until AllRemoveSp.
    void WaveStart(int wave);
    void Turn(bool isBoss);
    void AllRemoveSp() { moments_ = {}; }

    // Something (COND_TIMING_CONDITIONS_...) happened to a unit, or was done by it. Holds until AllRemoveSpCond, which
    // comes after each action.
    void AddSpMatch(const ModelDevil* unit, int condition);
    bool HasSpMatch(bool isPlayer, int condition) const { return matches_[isPlayer] >> condition & 1; }
    void AllRemoveSpCond() { matches_ = {}; }

    // Adds the skills whose moment is now, those of the side that moves first in the wave before the other's.
    void GetSkill(std::vector<Conditional>& devils, std::vector<Conditional>& summoners);

private:
    bool CheckSp(bool isPlayer, int timing, int target, int condition) const;
    void addDevils(ModelGroup& group, std::vector<Conditional>& result);
    void addSummoner(ModelGroup& group, std::vector<Conditional>& result);

    GameManager& battle_;
    // Bits, for the enemy and for the player.
    std::array<uint32_t, 2> moments_{}, matches_{};
};

}  // namespace Ashgrove::Scenes::Battle

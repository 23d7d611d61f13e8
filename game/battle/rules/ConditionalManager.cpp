/*
 * Remembers, one bit set for each side, which moments hold and which events took place, and picks
 * the skills that wait for them. WaveStart adds moments to those already set, while Turn clears
 * both sides first. GetSkill then walks the units and the summoners and lets CheckSp compare each
 * skill with the bits.
 */
#include "game/battle/rules/ConditionalManager.h"

#include "game/battle/rules/GameManager.h"
#include "game/http/define/Game.h"

namespace Ashgrove::Scenes::Battle {

using namespace Server::Define::Game;

namespace {

// The mask keeps the shift below 32, so numbers 32 apart share a bit: 33 gives the same as 1.
constexpr uint32_t bit(int number) { return 1u << (number & 31); }

}  // namespace

void ConditionalManager::WaveStart(int wave) {
    const bool playerFirst = battle_.data.Wave.IsPlayerAntecedent;
    // Only the player's side gets the wave moment from wave 2 on; the enemy's gets battle start in
    // each wave.
    moments_[true] |= bit(wave < 2 ? COND_TIMING_TYPE_BATTLE_START : COND_TIMING_TYPE_WAVE);
    moments_[false] |= bit(COND_TIMING_TYPE_BATTLE_START);
    moments_[playerFirst] |= bit(COND_TIMING_TYPE_TURN1_FIRST);
    moments_[!playerFirst] |= bit(COND_TIMING_TYPE_TURN1_SECOND);
}

void ConditionalManager::Turn(bool isBoss) {
    AllRemoveSp();
    const bool isPlayer = battle_.IsPlayerTurn();
    const auto& wave = battle_.data.Wave;
    // The turn must be counted before this call, since a first turn is recognised by a count of 1.
    const bool first = (isPlayer ? wave.PlayerTurnCount : wave.EnemyTurnCount) == 1;
    moments_[isPlayer] = bit(COND_TIMING_TYPE_MY_TURN);
    if (first) moments_[isPlayer] |= bit(COND_TIMING_TYPE_TURN1);
    if (first && isBoss && !isPlayer) moments_[isPlayer] |= bit(COND_TIMING_TYPE_BOSS_TURN1);
}

void ConditionalManager::AddSpMatch(const ModelDevil* unit, int condition) {
    if (unit && !battle_.isTrial()) matches_[unit->IsPlayer()] |= bit(condition);
}

bool ConditionalManager::CheckSp(bool isPlayer, int timing, int target, int condition) const {
    // Moments belong to the skill's own side, so the target matters for events alone. It is
    // relative: PARTY on an enemy's skill reads the enemy's bits.
    if (timing != COND_TIMING_TYPE_SPECIFIC_CONDITION) return moments_[isPlayer] & bit(timing);
    return matches_[target == COND_TIMING_TARGET_PARTY ? isPlayer : !isPlayer] & bit(condition);
}

void ConditionalManager::GetSkill(std::vector<Conditional>& devils, std::vector<Conditional>& summoners) {
    ModelGroup* sides[] = {&battle_.model.PlayerGroup(), &battle_.model.EnemyGroup()};
    if (!battle_.data.Wave.IsPlayerAntecedent) std::swap(sides[0], sides[1]);
    for (ModelGroup* side : sides) addDevils(*side, devils);
    for (ModelGroup* side : sides) addSummoner(*side, summoners);
}

void ConditionalManager::addDevils(ModelGroup& group, std::vector<Conditional>& result) {
    for (ModelDevil* unit : group) {
        if (unit->IsDead() || unit->has(Status::Bind) || unit->has(Status::Close)) continue;
        for (const Skill* skill : unit->skills().passive) {
            const auto& cond = skill->passive->cond;
            if (!cond || cond->timing_effect != ADD_EFFECT_TIMING_ACTIVE_SKILL ||
                !CheckSp(unit->IsPlayer(), cond->timing_type, cond->timing_target, cond->timing_conditions))
                continue;
            // A passive whose number leads to no active skill is dropped here, unlike a
            // summoner's.
            if (const Skill* active = battle_.master.findActiveSkill(cond->timing_value))
                result.push_back({unit->IsPlayer(), active, unit, skill});
        }
    }
}

void ConditionalManager::addSummoner(ModelGroup& group, std::vector<Conditional>& result) {
    // The dice are rolled last, only for skills whose moment has come; another order would shift
    // later rolls.
    for (const SummonerSkill* skill : group.Summoner.Skills())
        if (CheckSp(group.IsPlayer(), skill->cond_timing_type, skill->cond_timing_target,
                    skill->cond_timing_conditions) &&
            battle_.random.LE(skill->param1))
            result.push_back(
                {group.IsPlayer(), battle_.master.findActiveSkill(skill->skill_id), nullptr, nullptr, skill});
}

}  // namespace Ashgrove::Scenes::Battle

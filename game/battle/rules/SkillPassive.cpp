/*
 * Works out what a unit's passive skills add to an action. attackValue and damageValue check a
 * passive's one condition against the result and give its value or 0; the functions below them go
 * through the unit's passives and either sum that value as a percentage or roll it as a chance.
 * PressturnBonus reads the skill's other values instead, and doesn't look at the result.
 */
#include "game/battle/rules/SkillPassive.h"

#include "game/battle/rules/GameManager.h"
#include "game/http/define/Game.h"

namespace Ashgrove::Scenes::Battle::SkillPassive {

using namespace Server::Define::Game;
using Http::DevilSkill::SCPassive;

namespace {

// The value of a passive's effect (ADD_EFFECT_ATTACK_...) when the unit attacks.
int attackValue(const SCPassive& passive, int effect, const ModelDevil& unit, const ModelDevil* target, int result) {
    const auto& cond = passive.cond;
    if (!cond || cond->attack_effect != effect) return 0;
    // Hit, critical and weak point conditions look at the result, and the ailment ones at the
    // target, so they fail without one. A type that isn't listed doesn't hold.
    const auto holds = [&] {
        switch (cond->attack_type) {
            case COND_ATTACK_TYPE_HIT:
                return (result & ActionResultType::Damage) != 0;
            case COND_ATTACK_TYPE_CRITICAL:
                return (result & ActionResultType::Critical) != 0;
            case COND_ATTACK_TYPE_WEAK_POINT:
                return (result & ActionResultType::Weak) != 0;
            case COND_ATTACK_TYPE_ENEMY_POISON:
                return target && target->hasBadStatus(Status::Poison);
            case COND_ATTACK_TYPE_ENEMY_CHARM:
                return target && target->hasBadStatus(Status::Charm);
            case COND_ATTACK_TYPE_ENEMY_BIND:
                return target && target->hasBadStatus(Status::Bind);
            case COND_ATTACK_TYPE_ENEMY_CLOSE:
                return target && target->hasBadStatus(Status::Close);
            case COND_ATTACK_TYPE_HP_30_LESS:
                // The share is the attacker's own: 25 of 100 HP holds, 40 of 100 doesn't.
                return float(unit.HP()) / float(unit.HPMax()) <= 0.3f;
        }
        return false;
    };
    return holds() ? cond->attack_value : 0;
}

// The same (ADD_EFFECT_DAMAGE_...) when it is attacked.
int damageValue(const SCPassive& passive, int effect, int result) {
    const auto& cond = passive.cond;
    if (!cond || cond->damage_effect != effect) return 0;
    const auto holds = [&] {
        switch (cond->damage_type) {
            case COND_DAMAGE_TYPE_DAMAGE:
                return result & ActionResultType::Damage;
            case COND_DAMAGE_TYPE_NORMAL_ATTACK:
            case COND_DAMAGE_TYPE_MAGIC_ATTACK:
            case COND_DAMAGE_TYPE_CRITICAL:
                return result & ActionResultType::Critical;
            case COND_DAMAGE_TYPE_WEAK_POINT:
                return result & ActionResultType::Weak;
            case COND_DAMAGE_TYPE_AVOID:
                return result & ActionResultType::BadMask;
        }
        return 0;
    };
    return holds() ? cond->damage_value : 0;
}

// Whether a bonus for one target, or for several, counts for this action.
bool counts(int bonusTarget, int targetType) {
    // An action on the unit itself counts as single. A bonus for SINGLE holds for TARGET_TYPE_OWN
    // but not for a type outside these three, which needs ALL; ALL_SINGLE holds for both.
    const bool single = targetType == TARGET_TYPE_ENEMY_SINGLE || targetType == TARGET_TYPE_PARTY_SINGLE ||
                        targetType == TARGET_TYPE_OWN;
    return bonusTarget == DAMAGE_BONUS_TARGET_ALL_SINGLE ||
           bonusTarget == (single ? DAMAGE_BONUS_TARGET_SINGLE : DAMAGE_BONUS_TARGET_ALL);
}

}  // namespace

float DamageUpBonus(const ModelDevil& unit, const ModelDevil* target, int result, int targetType) {
    float up = 0;
    for (const Skill* skill : unit.skills().passive) {
        const auto& passive = *skill->passive;
        // The conditional value and the flat rate of one passive both count: 10 from the condition
        // and 15 from up_rate add 25.
        up += float(attackValue(passive, ADD_EFFECT_ATTACK_DAMAGE_UP, unit, target, result));
        if (passive.damage && counts(passive.damage->up_type, targetType)) up += passive.damage->up_rate;
    }
    return up;
}

// The counterpart of DamageUpBonus, where unit is the one attacked. Cuts add up instead of being
// multiplied: 10 and 20 spare it 30 percent.
float DamageCut(const ModelDevil& unit, int result, int targetType) {
    float cut = 0;
    for (const Skill* skill : unit.skills().passive) {
        const auto& passive = *skill->passive;
        cut += float(damageValue(passive, ADD_EFFECT_DAMAGE_DAMAGE_DOWN, result));
        if (passive.damage && counts(passive.damage->cut_type, targetType)) cut += passive.damage->cut_rate;
    }
    return cut;
}

Status AddBadCondition(const ModelDevil& unit, int result) {
    constexpr std::pair<int, Status> ailments[] = {{ADD_EFFECT_DAMAGE_ENEMY_POISON, Status::Poison},
                                                   {ADD_EFFECT_DAMAGE_ENEMY_CHARM, Status::Charm},
                                                   {ADD_EFFECT_DAMAGE_ENEMY_BIND, Status::Bind},
                                                   {ADD_EFFECT_DAMAGE_ENEMY_CLOSE, Status::Close}};
    // The first roll that succeeds ends the search, so earlier passives go first and one ailment
    // at most is given back.
    for (const Skill* skill : unit.skills().passive)
        for (const auto& [effect, ailment] : ailments) {
            const int chance = damageValue(*skill->passive, effect, result);
            // Asks for a chance above 0 first, so passives that don't apply make no roll.
            if (chance > 0 && unit.battle().random.LE(chance)) return ailment;
        }
    return Status::None;
}

const Skill* PressturnKeep(const ModelDevil& unit, const ModelDevil* target, int result) {
    for (const Skill* skill : unit.skills().passive) {
        // Here the value is a chance, not a percentage of damage. keepsIcons calls this once for
        // each target, so with three targets the same passive can roll three times.
        const int chance = attackValue(*skill->passive, ADD_EFFECT_ATTACK_PRESSTURN_KEEP, unit, target, result);
        if (chance > 0 && unit.battle().random.LE(chance)) return skill;
    }
    return nullptr;
}

int PressturnBonus(const ModelDevil& unit) {
    // The names of the last two are the wrong way round.
    constexpr int icons = PASSIVE_SKILL_OTHER_PRESS_TURN_BONUS_RATE,
                  chance = PASSIVE_SKILL_OTHER_PRESS_TURN_BONUS_VALUE;
    int bonus = 0;
    for (const Skill* skill : unit.skills().passive) {
        const auto& passive = *skill->passive;
        if (passive.GetOtherInt(PASSIVE_SKILL_OTHER_PRESS_TURN_BONUS_TYPE) != 1) continue;
        const int number = passive.GetOtherInt(icons);
        // Each passive rolls by itself, and a negative number takes icons: 1 and -1 that both
        // succeed cancel out to 0.
        if (number != 0 && unit.battle().random.LE(passive.GetOtherValue(chance))) bonus += number;
    }
    return bonus;
}

}  // namespace Ashgrove::Scenes::Battle::SkillPassive

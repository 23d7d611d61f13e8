#include "game/battle/rules/ActionEffect.h"
#include "game/battle/rules/GameManager.h"
#include "game/battle/rules/SkillPassive.h"
#include "game/battle/rules/SkillSummoner.h"
#include "game/battle/rules/chances.h"
#include "game/http/define/Game.h"

// How much HP a hit takes and a skill heals. All of it is in single precision and in this order, as the server does it.
namespace Ashgrove::Scenes::Battle::ActionEffect {

using namespace Server::Define::Game;
using Utility::Number::truncate;

namespace {

// What the user's own values make of a skill's power: power * rate + add.
struct Correction {
    float rate = 1, add = 0;
};

Correction correct(const ModelDevil& unit, float subCorrect, int status, float weight) {
    const auto& data = unit.Data();
    const int values[] = {0, data.hp, data.mp, data.str, data.mag, data.vit, data.agi, data.luk};
    if (status < STATUS_HP || status > STATUS_LUCK) return {};
    return {subCorrect, float(values[status]) * weight};
}

float resistanceRatio(int resistance, ModelSummoner& opposing) {
    const auto& consts = opposing.battle().consts;
    switch (resistance) {
        case ActionResultType::Weak:
            return consts.calc_dmg_res_weak;
        case ActionResultType::Strong:
            return consts.calc_dmg_res_strong;
        case ActionResultType::Void:
            return 0;
        case ActionResultType::Drain:
            const float boost = SkillSummoner::sum(opposing, SUMMONER_SKILL_TYPE_DRAIN_RECOVER_UP) / 100;
            if (boost >= 0.001f) return consts.calc_dmg_res_none + boost;
    }
    return consts.calc_dmg_res_none;
}

// Percent points.
float bonus(const Blow& blow, ModelSummoner& own, int targetType) {
    const ModelDevil& unit = blow.attacker;
    float up = float(unit.skills().boost(blow.isMagic ? blow.skill->active->attr : Game::Attribute::Phy));
    up += float(levelBonus(unit, blow.skill, SKILL_LEVEL_AFFECT_DAMAGE_UP).value_or(0));
    up += SkillPassive::DamageUpBonus(unit, &blow.defender, blow.result, targetType);
    up += SkillSummoner::DamageUp(own, unit);
    up += SkillSummoner::DamageUp(own, unit, blow.skill);
    if (blow.isCounter) up += SkillSummoner::sum(own, SUMMONER_SKILL_TYPE_COUNTER_ATTACK_DAMAGE_UP);
    if (blow.repeller)
        up += SkillSummoner::sum(unit.battle().model.GetOppGroup(unit).Summoner, SUMMONER_SKILL_TYPE_REPEL_DAMAGE_UP);
    return up;
}

float charge(const Blow& blow, ModelSummoner& own) {
    const Condition* charge = blow.isCounter ? nullptr : blow.attacker.Conditions.find(chargeOf(blow.isMagic));
    if (!charge) return 100;
    const int type =
        blow.isMagic ? SUMMONER_SKILL_TYPE_CHARGE_MAGIC_DAMAGE_UP : SUMMONER_SKILL_TYPE_CHARGE_PHYSICAL_DAMAGE_UP;
    return float(charge->value) + SkillSummoner::sum(own, type) + 100;
}

// What the unit makes of its healing; the side's summoner may help one unit more than another.
float healPercent(const ModelDevil& unit, const Skill& skill, const ModelDevil& helped) {
    float percent = float(unit.skills().boost(Game::Attribute::Heal));
    percent += SkillSummoner::HealBoost(unit.Group().Summoner, helped);
    percent += float(unit.skills().restoration + levelBonus(unit, &skill, SKILL_LEVEL_AFFECT_HEAL_UP).value_or(0));
    return percent + 100;
}

}  // namespace

float calcDamage(const Blow& blow) {
    GameManager& battle = blow.attacker.battle();
    const auto& consts = battle.consts;
    ModelSummoner& own = blow.attacker.Group().Summoner;
    ModelSummoner& opposing = (blow.repeller ? *blow.repeller : blow.defender).Group().Summoner;
    const auto* skill = blow.skill ? blow.skill->active.get() : nullptr;
    const int targetType = skill ? skill->target : TARGET_TYPE_ENEMY_SINGLE;

    Correction correction;
    if (skill && skill->damage)
        correction =
            correct(blow.attacker, consts.calc_dmg_sub_correct, skill->damage->status, skill->damage->status_val);
    const float charged = charge(blow, own);
    const float up = bonus(blow, own, targetType);

    const float attack = blow.isMagic ? blow.attacker.MagicalAttackPower() : blow.attacker.PhysicalAttackPower();
    const int defence = blow.isMagic ? blow.defender.MagicalDefensePower() : blow.defender.PhysicalDefensePower();
    const float base = attack - float(defence) * (blow.isMagic ? consts.calc_magdmg_base : consts.calc_phydmg_base);
    const float least = attack * (blow.isMagic ? consts.calc_magdmg_min : consts.calc_phydmg_min);
    const float spread = blow.isMagic ? battle.random.Range(consts.calc_magdmg_rand_min, consts.calc_magdmg_rand_max)
                                      : battle.random.Range(consts.calc_phydmg_rand_min, consts.calc_phydmg_rand_max);

    float damage = std::max(std::max(base, 0.0f), least) * blow.power;
    damage = correction.rate * damage;
    damage = correction.add + damage;
    if (blow.isCritical) damage = consts.calc_dmg_cri * damage;
    damage = damage * resistanceRatio(blow.resistance, opposing);
    damage = damage * (blow.isMagic ? consts.calc_magdmg_scale : consts.calc_phydmg_scale);
    damage = spread * damage;
    damage = (up + 100) / 100 * damage;
    damage = charged / 100 * damage;

    const float cut = (SkillPassive::DamageCut(blow.defender, blow.result, targetType) +
                       SkillSummoner::DamageCut(opposing, blow.defender, blow.result)) /
                      100;
    damage = damage - std::min(damage, damage * cut);
    return blow.resistance == ActionResultType::Drain ? damage : -damage;
}

int calcRestoration(const ModelDevil& unit, const ModelDevil& target, const Skill& skill) {
    GameManager& battle = unit.battle();
    const auto& consts = battle.consts;
    const auto& heal = *skill.active->heal;
    const Correction correction = correct(unit, consts.calc_heal_sub_correct, heal.status, heal.status_val);
    const float percent = healPercent(unit, skill, unit);
    const float spread = battle.random.Range(consts.calc_heal_rand_min, consts.calc_heal_rand_max);

    float healed = heal.power * unit.MagicalAttackPower();
    healed = healed * correction.rate;
    healed = healed + correction.add;
    healed = consts.calc_heal_scale * healed;
    healed = float(heal.fixed_val) + healed;
    healed = spread * healed;
    healed = percent / 100 * healed;
    return DevilCalc::Curse(truncate(healed), target);
}

int calcHealPercent(const ModelDevil* unit, const ModelDevil& target, const Skill& skill) {
    const float percent = unit ? healPercent(*unit, skill, target) : 100;
    const float share = float(skill.active->heal->rate_val) / 100;
    return DevilCalc::Curse(truncate(float(target.HPMax()) * share * (percent / 100)), target);
}

int calcRessurection(const ModelDevil& target, const Skill& skill) {
    return truncate(float(skill.active->heal->ressurect) / 100 * float(target.HPMax()));
}

}  // namespace Ashgrove::Scenes::Battle::ActionEffect

/*
 * Gathers a hit's or a heal's factors in small helpers, then applies them one after the other.
 * Bonuses are percent points that are summed first and multiplied once. Damage and power-based
 * healing each take one spread from the battle's shared dice; healing by a share of HP and revival
 * take none. Damage comes back as a signed change of HP, and the healing functions return whole
 * numbers.
 */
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

// The status serves as index, so STATUS_HP to STATUS_LUCK must run from 1 in the order of the
// array; anything outside leaves the power as it is. With str 50, weight 0.5 and subCorrect 0.8, a
// power of 100 becomes 100 * 0.8 + 25 = 105.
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
            // A sum of 20 adds 0.2 to the neutral ratio; below 0.001 the neutral ratio alone
            // applies. A case added after this one would need braces here, as it may not jump over
            // the initialisation.
            const float boost = SkillSummoner::sum(opposing, SUMMONER_SKILL_TYPE_DRAIN_RECOVER_UP) / 100;
            if (boost >= 0.001f) return consts.calc_dmg_res_none + boost;
    }
    return consts.calc_dmg_res_none;
}

// Percent points.
float bonus(const Hit& hit, ModelSummoner& own, int targetType) {
    const ModelDevil& unit = hit.attacker;
    // A magic hit must have an active skill, which is read unchecked. A physical one takes the Phy
    // boost, whatever attribute its skill has.
    float up = float(unit.skills().boost(hit.isMagic ? hit.skill->active->attr : Game::Attribute::Phy));
    up += float(levelBonus(unit, hit.skill, SKILL_LEVEL_AFFECT_DAMAGE_UP).value_or(0));
    up += SkillPassive::DamageUpBonus(unit, &hit.defender, hit.result, targetType);
    up += SkillSummoner::DamageUp(own, unit);
    up += SkillSummoner::DamageUp(own, unit, hit.skill);
    if (hit.isCounter) up += SkillSummoner::sum(own, SUMMONER_SKILL_TYPE_COUNTER_ATTACK_DAMAGE_UP);
    // For a repelled hit these points come from the summoner of the side opposite the attacker,
    // not from the attacker's own.
    if (hit.repeller)
        up += SkillSummoner::sum(unit.battle().model.GetOppGroup(unit).Summoner, SUMMONER_SKILL_TYPE_REPEL_DAMAGE_UP);
    return up;
}

float charge(const Hit& hit, ModelSummoner& own) {
    // Counters get nothing from a charge. Otherwise a charge of 150 with 20 from the summoner
    // gives 270, that is 2.7 times the damage.
    const Condition* charge = hit.isCounter ? nullptr : hit.attacker.Conditions.find(chargeOf(hit.isMagic));
    if (!charge) return 100;
    const int type =
        hit.isMagic ? SUMMONER_SKILL_TYPE_CHARGE_MAGIC_DAMAGE_UP : SUMMONER_SKILL_TYPE_CHARGE_PHYSICAL_DAMAGE_UP;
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

float calcDamage(const Hit& hit) {
    GameManager& battle = hit.attacker.battle();
    const auto& consts = battle.consts;
    ModelSummoner& own = hit.attacker.Group().Summoner;
    // Once a hit is repelled, the repeller's summoner supplies the drain boost and the cut,
    // whichever side the defender is on.
    ModelSummoner& opposing = (hit.repeller ? *hit.repeller : hit.defender).Group().Summoner;
    const auto* skill = hit.skill ? hit.skill->active.get() : nullptr;
    // An attack without a skill counts as aimed at a single enemy when bonuses and cuts are looked
    // up.
    const int targetType = skill ? skill->target : TARGET_TYPE_ENEMY_SINGLE;

    Correction correction;
    if (skill && skill->damage)
        correction =
            correct(hit.attacker, consts.calc_dmg_sub_correct, skill->damage->status, skill->damage->status_val);
    const float charged = charge(hit, own);
    const float up = bonus(hit, own, targetType);

    const float attack = hit.isMagic ? hit.attacker.MagicalAttackPower() : hit.attacker.PhysicalAttackPower();
    const int defence = hit.isMagic ? hit.defender.MagicalDefensePower() : hit.defender.PhysicalDefensePower();
    const float base = attack - float(defence) * (hit.isMagic ? consts.calc_magdmg_base : consts.calc_phydmg_base);
    const float least = attack * (hit.isMagic ? consts.calc_magdmg_min : consts.calc_phydmg_min);
    // Drawn even if the resistance makes the damage 0: leaving it out would shift each later roll
    // of the shared dice.
    const float spread = hit.isMagic ? battle.random.Range(consts.calc_magdmg_rand_min, consts.calc_magdmg_rand_max)
                                     : battle.random.Range(consts.calc_phydmg_rand_min, consts.calc_phydmg_rand_max);

    // Attack 200 against defence 100 at a base factor of 0.5 leaves 150. Against defence 500 it
    // would be -50, so a minimum factor of 0.1 lifts it to 20.
    float damage = std::max(std::max(base, 0.0f), least) * hit.power;
    damage = correction.rate * damage;
    // Added after the rate, which therefore doesn't scale it, but before the critical, resistance
    // and percent factors, which do.
    damage = correction.add + damage;
    if (hit.isCritical) damage = consts.calc_dmg_cri * damage;
    damage = damage * resistanceRatio(hit.resistance, opposing);
    damage = damage * (hit.isMagic ? consts.calc_magdmg_scale : consts.calc_phydmg_scale);
    damage = spread * damage;
    damage = (up + 100) / 100 * damage;
    damage = charged / 100 * damage;

    const float cut = (SkillPassive::DamageCut(hit.defender, hit.result, targetType) +
                       SkillSummoner::DamageCut(opposing, hit.defender, hit.result)) /
                      100;
    // The min keeps a cut above 100 percent from turning damage into a gain: 100 with a cut of 1.5
    // ends at 0. A negative cut of -0.2 raises it to 120.
    damage = damage - std::min(damage, damage * cut);
    return hit.resistance == ActionResultType::Drain ? damage : -damage;
}

int calcRestoration(const ModelDevil& unit, const ModelDevil& target, const Skill& skill) {
    GameManager& battle = unit.battle();
    const auto& consts = battle.consts;
    const auto& heal = *skill.active->heal;
    const Correction correction = correct(unit, consts.calc_heal_sub_correct, heal.status, heal.status_val);
    // The summoner's boost is looked up for the healer here, whereas calcHealPercent looks it up
    // for the target.
    const float percent = healPercent(unit, skill, unit);
    const float spread = battle.random.Range(consts.calc_heal_rand_min, consts.calc_heal_rand_max);

    float healed = heal.power * unit.MagicalAttackPower();
    healed = healed * correction.rate;
    healed = healed + correction.add;
    healed = consts.calc_heal_scale * healed;
    // The fixed part escapes calc_heal_scale but not the spread and percent: 110 * 0.5 + 20 = 75,
    // and 200 percent makes it 150.
    healed = float(heal.fixed_val) + healed;
    healed = spread * healed;
    healed = percent / 100 * healed;
    return DevilCalc::Curse(truncate(healed), target);
}

int calcHealPercent(const ModelDevil* unit, const ModelDevil& target, const Skill& skill) {
    // Without a unit nobody's bonuses count. Of 300 HP, a rate of 25 at 120 percent heals 90.
    const float percent = unit ? healPercent(*unit, skill, target) : 100;
    const float share = float(skill.active->heal->rate_val) / 100;
    return DevilCalc::Curse(truncate(float(target.HPMax()) * share * (percent / 100)), target);
}

int calcRessurection(const ModelDevil& target, const Skill& skill) {
    // Neither healing bonuses nor Curse apply: 50 percent of 300 HP is 150.
    return truncate(float(skill.active->heal->ressurect) / 100 * float(target.HPMax()));
}

}  // namespace Ashgrove::Scenes::Battle::ActionEffect

/*
 * Computes the percentages for hits, critical hits and ailments from the two units' stats, the
 * skill and the battle constants. No dice are rolled here. Fractions are cut off by truncate, and
 * the general curves and minimums come from the constants.
 */
#include "game/battle/rules/chances.h"

#include <algorithm>

#include "game/battle/rules/GameManager.h"
#include "game/http/define/Game.h"

namespace Ashgrove::Scenes::Battle {

using namespace Server::Define::Game;
using Utility::Number::truncate;

namespace {

const auto* damageOf(const Skill* skill) { return skill && skill->active ? skill->active->damage.get() : nullptr; }

}  // namespace

std::optional<int> levelBonus(const ModelDevil& unit, const Skill* skill, int affect) {
    const auto* effect = skill && skill->active ? skill->active->skl_lv.get() : nullptr;
    if (!effect || effect->affect_type != affect) return {};
    // The level is looked up in the unit's own skill data by id. Level 1 gives nothing and level 2
    // the initial value: with 5 at first and 2 for each further level, level 4 gives 5 + 2 * 2 =
    // 9.
    for (const auto& known : unit.Data().skl)
        if (known.id == skill->id)
            return known.lv < 2 ? std::optional<int>() : effect->init_param1 + (known.lv - 2) * effect->lvup_param1;
    return {};
}

int getSummationHit(const ModelDevil& unit, const Skill* skill) {
    return unit.skills().hit + levelBonus(unit, skill, SKILL_LEVEL_AFFECT_HIT_RATE_UP).value_or(0);
}

// The skill's ratio scales the agility and luck curves but not the bonus: bonus 10, ratio 0.5 and
// curves of 90 give 55. The minimum scales with the ratio too. The points of getSummationHit count
// only if the caller puts them into bonus.
int hitChance(const ModelDevil& unit, const ModelDevil& opposite, const Skill* skill, int bonus) {
    const auto& consts = unit.battle().consts;
    const float ratio = damageOf(skill) ? damageOf(skill)->hit : 1;
    const float curves = consts.getHitAgi(unit.AGIBuffered() - opposite.AGIBuffered()) +
                         consts.getHitLuk(unit.Data().luk - opposite.Data().luk);
    const int chance = std::clamp(truncate(float(bonus) + ratio * curves), 0, 100);
    return std::max(chance, truncate(ratio * 100 * consts.calc_physical_hit_min));
}

int criticalChance(const ModelDevil& unit, const ModelDevil& opposite, const Skill* skill, float bonus) {
    const float base = damageOf(skill) ? damageOf(skill)->cri : 0;
    const float curve = unit.battle().consts.getCriLuk(unit.Data().luk - opposite.Data().luk);
    return std::clamp(truncate(base + curve + bonus), 0, 100);
}

// The ailment must be one of the six, as other statuses have no resist field.
int ailmentChance(const ModelDevil& unit, const ModelDevil& target, Status ailment, const Skill* skill, float rate) {
    const auto& consts = unit.battle().consts;
    const auto type = size_t(ailment);
    const int resistance = target.Data().*StatusRules::find(ailment)->resist;
    // These refusals stand before the test for Infirmity, so that even a target with Infirmity
    // keeps its immunity.
    if (truncate(rate) < 1 || target.skills().immuneBad[type] || resistance >= 100) return 0;
    if (target.has(Status::Infirmity)) return 100;

    const int level = levelBonus(unit, skill, SKILL_LEVEL_AFFECT_BAD_STATUS_ADD_RATE).value_or(0);
    const int bonus =
        unit.skills().badStatusHit + level - target.skills().badStatusResist - target.skills().avoidBad[type];
    const int chance = truncate(consts.calc_bad_luck_base * float(unit.Data().luk - target.Data().luk) + rate);
    // With rate 40, equal luck and a bonus of -10 this is 30, unless the minimum is higher. A
    // resistance of 50 then halves it to 15. Resistance comes after the minimum and can push the
    // chance below it; a negative one changes nothing.
    int percent = std::max(bonus + chance, truncate(consts.calc_bad_min * rate));
    if (resistance > 0) percent = truncate(float(percent) * (float(100 - resistance) / 100));
    return std::clamp(percent, 0, 100);
}

}  // namespace Ashgrove::Scenes::Battle

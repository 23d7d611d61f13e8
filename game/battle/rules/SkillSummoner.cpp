/*
 * Answers the battle rules' questions about a summoner's skills: percent bonuses, dice results,
 * icon costs and the HP of a revival. The functions walk the summoner's list through forEach, pick
 * the skills of one type and read param1, at times also param2, by way of sum, roll or a loop of
 * their own. They do more than compute: a skill that acts is also announced through show, at the
 * moment that the rules table or the caller names. What has to last between calls, such as a used
 * revival, is kept by the summoner and not here.
 */
#include "game/battle/rules/SkillSummoner.h"

#include <algorithm>

#include "game/battle/rules/GameManager.h"
#include "game/http/define/Game.h"

namespace Ashgrove::Scenes::Battle::SkillSummoner {

using namespace Server::Define::Game;

namespace {

// When the skills of a type are shown, where that isn't with the hit that they change. Those that roll the dice stop at
// the first success, but for the one that asks them all.
struct Rule {
    int type;
    ModelSummoner::MessageTiming timing;
    bool all = false;
};
// A type without a row gets Hit from ruleOf, so only the exceptions stand here. None lets a skill
// work without a message.
constexpr Rule rules[] = {
    {SUMMONER_SKILL_TYPE_POISON_DAMAGE_UP, ModelSummoner::BadDamage},
    {SUMMONER_SKILL_TYPE_BIND_DAMAGE_UP, ModelSummoner::BadDamage},
    {SUMMONER_SKILL_TYPE_CLOSE_RECOVER_DOWN, ModelSummoner::None},
    {SUMMONER_SKILL_TYPE_SKILL_USE_NO_MP, ModelSummoner::Quick, true},
    {SUMMONER_SKILL_TYPE_ICON_COST_CONTROL, ModelSummoner::Pressturn},
    {SUMMONER_SKILL_TYPE_WEAK_POINT_ICON_COST_NONE, ModelSummoner::Pressturn},
    {SUMMONER_SKILL_TYPE_ITEM_USE_ICON_COST_HALF, ModelSummoner::Quick},
    {SUMMONER_SKILL_TYPE_PASS_ICON_COST_NONE, ModelSummoner::Quick},
    {SUMMONER_SKILL_TYPE_FIRST_FORCE_CRITICAL_UP, ModelSummoner::None},
    {SUMMONER_SKILL_TYPE_WAVE_START_FIRST_ROB, ModelSummoner::BattleStart},
    {SUMMONER_SKILL_TYPE_ENEMIES_KILLED_DAMAGE_UP, ModelSummoner::None},
    {SUMMONER_SKILL_TYPE_LAST_ONE_FIGHTING_SPIRIT, ModelSummoner::Quick},
};
constexpr Rule ruleOf(int type) {
    for (const Rule& rule : rules)
        if (rule.type == type) return rule;
    return {type, ModelSummoner::Hit};
}

void show(ModelSummoner& summoner, const SummonerSkill& skill, ModelSummoner::MessageTiming timing) {
    if (skill.disp_type != 1) return;
    GameManager& battle = summoner.battle();
    // The event holds just a span over this local array. Listeners can read it during Trigger but
    // must not keep it.
    const SummonerSkill* const shown[] = {&skill};
    if (timing == ModelSummoner::Quick)
        battle.events.Trigger(EventSummonerMessage{shown});
    else if (timing != ModelSummoner::None && !battle.isTrial())
        summoner.AddUseSkill(skill, timing);
}

// Calls for the skills of a type until one returns true.
template <class Call>
void forEach(ModelSummoner& summoner, int type, Call call) {
    for (const SummonerSkill* skill : summoner.Skills())
        if (skill->type == type && call(*skill)) return;
}

// The side moves first in this wave.
bool hasInitiative(const ModelDevil& unit) { return unit.battle().data.Wave.IsPlayerAntecedent == unit.IsPlayer(); }

}  // namespace

// With start 10 and two skills of 5 and 15 the result is 30; without a skill of the type it is
// start unchanged.
float sum(ModelSummoner& summoner, int type, float start) {
    float sum = start;
    forEach(summoner, type, [&](const SummonerSkill& skill) {
        sum += skill.param1;
        // A skill of zero or less still goes into the sum but isn't announced.
        if (skill.param1 > 0) show(summoner, skill, ruleOf(type).timing);
        return false;
    });
    return sum;
}

bool roll(ModelSummoner& summoner, int type) {
    const Rule rule = ruleOf(type);
    bool success = false;
    forEach(summoner, type, [&](const SummonerSkill& skill) {
        // Unlike ||, |= doesn't skip its right side, so where the rule asks them all each skill
        // takes its roll even after a success.
        success |= summoner.battle().random.LE(skill.param1);
        if (success) show(summoner, skill, rule.timing);
        return success && !rule.all;
    });
    return success;
}

float DamageUp(ModelSummoner& summoner, const ModelDevil& unit) {
    GameManager& battle = unit.battle();
    float up = 0;
    if (unit.IsHelper) up += sum(summoner, SUMMONER_SKILL_TYPE_SUPPORT_GIVEN_DAMAGES_UP);
    if (unit.IsAssist) up += sum(summoner, SUMMONER_SKILL_TYPE_ASSIST_EFFECT_UP);
    // The bonus for a charmed unit comes from the summoner of the opposing side, not from its own.
    if (unit.has(Status::Charm))
        up += sum(battle.model.GetOppGroup(unit).Summoner, SUMMONER_SKILL_TYPE_CHARM_DAMAGE_UP);
    // Asked without display, because this runs for damage and not at the moment of a kill.
    up += DamageUp_Kill(summoner, int(battle.data.GetOppData(unit).DeadInfoList.size()), false);
    float forDead = 0;
    if (const int dead = unit.Group().DeadCount())
        forEach(summoner, SUMMONER_SKILL_TYPE_DEAD_DAMAGE_UP, [&](const SummonerSkill& skill) {
            // Each skill counts once for every dead unit of the own side: two dead with skills of
            // 5 and 3 give 10 + 6 = 16.
            forDead += float(dead) * skill.param1;
            if (forDead > 0) show(summoner, skill, ModelSummoner::Hit);
            return false;
        });
    return up + forDead;
}

// Adds the penetration bonus to the one for the attribute. A missing skill, or one without an
// active part, counts as physical and gets no penetration bonus. An attribute outside the switch
// leaves the penetration part alone.
float DamageUp(ModelSummoner& summoner, const ModelDevil& unit, const Skill* skill) {
    const int attr = skill && skill->active ? skill->active->attr : Game::Attribute::Phy;
    float up = 0;
    if (skill && skill->active && unit.skills().canPenatrateAttr(attr))
        up += sum(summoner, SUMMONER_SKILL_TYPE_PENETRATE_DAMAGE_UP);
    switch (attr) {
        case Game::Attribute::Phy:
            return up + sum(summoner, SUMMONER_SKILL_TYPE_PHYSICAL_DAMAGE_UP);
        case Game::Attribute::Fire:
            return up + sum(summoner, SUMMONER_SKILL_TYPE_FIRE_DAMAGE_UP);
        case Game::Attribute::Ice:
            return up + sum(summoner, SUMMONER_SKILL_TYPE_ICE_DAMAGE_UP);
        case Game::Attribute::Elec:
            return up + sum(summoner, SUMMONER_SKILL_TYPE_ELECTRIC_DAMAGE_UP);
        case Game::Attribute::Force:
            return up + sum(summoner, SUMMONER_SKILL_TYPE_FORCE_DAMAGE_UP);
        case Game::Attribute::Light:
            return up + sum(summoner, SUMMONER_SKILL_TYPE_LIGHT_DAMAGE_UP);
        case Game::Attribute::Dark:
            return up + sum(summoner, SUMMONER_SKILL_TYPE_DARK_DAMAGE_UP);
        case Game::Attribute::All:
            return up + sum(summoner, SUMMONER_SKILL_TYPE_ALL_DAMAGE_UP);
    }
    return up;
}

// The first skill with positive params decides, and its value isn't added to that of others.
// param1 is the gain for each kill and param2 the number of kills that count: with 5 and 3, two
// kills give 10 and four give 15.
float DamageUp_Kill(ModelSummoner& summoner, int deadCount, bool isDisplay) {
    float up = 0;
    if (deadCount < 1) return up;
    forEach(summoner, SUMMONER_SKILL_TYPE_ENEMIES_KILLED_DAMAGE_UP, [&](const SummonerSkill& skill) {
        // Past its limit a skill gains nothing from another kill, so there is nothing new to show.
        // With a limit of 3 the third kill is still announced, the fourth isn't.
        if (isDisplay && skill.param2 < float(deadCount)) return false;
        up = std::min(float(deadCount), skill.param2) * skill.param1;
        const bool acts = skill.param1 > 0 && skill.param2 > 0;
        if (acts && isDisplay) show(summoner, skill, ModelSummoner::Quick);
        return acts;
    });
    return up;
}

float DamageCut(ModelSummoner& summoner, const ModelDevil& target, int result) {
    // Two conditions: the hit struck a weak point, and the target's side isn't the one that moves
    // first in this wave.
    if (!(result & ActionResultType::Weak) || hasInitiative(target)) return 0;
    return sum(summoner, SUMMONER_SKILL_TYPE_AFTER_ATTACK_WEAK_POINT_DAMAGED_CUT);
}

float CriticalRateUp(ModelSummoner& summoner, const ModelDevil& unit) {
    return hasInitiative(unit) ? sum(summoner, SUMMONER_SKILL_TYPE_FIRST_FORCE_CRITICAL_UP) : 0;
}

float HealBoost(ModelSummoner& summoner, const ModelDevil& unit) {
    const float assist = unit.IsAssist ? sum(summoner, SUMMONER_SKILL_TYPE_ASSIST_EFFECT_UP) : 0;
    // The assist bonus is handed over as the start value, so both bonuses add up: 10 for the
    // assist and 20 for healing give 30.
    return sum(summoner, SUMMONER_SKILL_TYPE_HEAL_UP, assist);
}

float BadStatusTurnExt(ModelSummoner& summoner, Status ailment) {
    return ailment == Status::Close ? sum(summoner, SUMMONER_SKILL_TYPE_CLOSE_RECOVER_DOWN) : 0;
}

int PressturnCut(ModelSummoner& summoner, const Action& action) {
    // The bad results are tested first and settle the matter. When this roll fails the answer is
    // -1, even if the action also hit a weak point, and the second kind of skill isn't rolled.
    if (action.isAnySetResult(ActionResultType::BadMask))
        return roll(summoner, SUMMONER_SKILL_TYPE_ICON_COST_CONTROL) ? 1 : -1;
    if (action.isAnySetResult(ActionResultType::Weak))
        return roll(summoner, SUMMONER_SKILL_TYPE_WEAK_POINT_ICON_COST_NONE) ? 0 : -1;
    return -1;
}

bool UseItemPressturnHalf(ModelSummoner& summoner) {
    bool found = false;
    // No dice here: the first skill of the type is enough, and stopping at it keeps the message to
    // one.
    forEach(summoner, SUMMONER_SKILL_TYPE_ITEM_USE_ICON_COST_HALF, [&](const SummonerSkill& skill) {
        show(summoner, skill, ModelSummoner::Quick);
        return found = true;
    });
    return found;
}

int AutoResurrection(ModelSummoner& summoner) {
    int hp = 0;
    forEach(summoner, SUMMONER_SKILL_TYPE_LAST_ONE_FIGHTING_SPIRIT, [&](const SummonerSkill& skill) {
        // The test for an earlier revival comes first, so a used skill takes no roll. A failed
        // roll doesn't use the skill up, and the next one gets its chance.
        if (summoner.hasRevived(skill) || !summoner.battle().random.LE(skill.param1)) return false;
        summoner.setRevived(skill);
        show(summoner, skill, ModelSummoner::Quick);
        hp = Utility::Number::truncate(skill.param2);
        return true;
    });
    return hp;
}

}  // namespace Ashgrove::Scenes::Battle::SkillSummoner

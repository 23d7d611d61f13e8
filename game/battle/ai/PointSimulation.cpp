/*
 * Chooses a unit's command by estimating what each option would do and turning the estimates into
 * points. The unit's ai_type selects a table of rules, and without a table the unit passes.
 * Otherwise tryAll has a Simulation rate the plain attack first and then the usable skills, target
 * by target. The estimates go through points(), which adds up the matching rules; a Situation
 * carries what their conditions ask for, and a Tally how the targets took the skill. Only the
 * winner is written into the action's command, once the trial is over.
 */
#include "game/battle/ai/PointSimulation.h"

#include <bit>
#include <cmath>
#include <limits>

#include "framework/text/Manager.h"
#include "game/battle/ai/PointLog.h"
#include "game/battle/ai/PriorityAI.h"
#include "game/battle/rules/ActionEffect.h"
#include "game/battle/rules/GameManager.h"
#include "game/battle/rules/chances.h"
#include "game/battle/rules/targets.h"
#include "game/features/devil/Attribute.h"
#include "game/http/define/Game.h"

namespace Ashgrove::Scenes::Battle::PointSimulation {

using namespace Server::Define::Game;
using Http::Battle::SCAIPointSet;
using Http::Battle::SCAIPointTable;
using Http::DevilSkill::SCActive;
using Utility::Number::percent;
using Utility::Number::truncate;
using ZORNFW::Text::Manager;

namespace {

// Ranks below every score, so the first target rated replaces it, and a skill that comes back with
// it can't win in tryAll.
constexpr int impossible = std::numeric_limits<int>::min();

// In the default rounding mode halves go to the even neighbour: 2.5 becomes 2 and 3.5 becomes 4.
int round(float value) { return truncate(std::nearbyint(value)); }
// Capped, so damage of 300 against 200 HP counts as 100 percent, no more than a blow that just
// kills.
int share(int64_t part, int64_t whole) { return std::min(percent(part, whole), 100); }

// What the rules of a point table ask for, beside the outcome itself.
struct Situation {
    bool isSingle = true;                // one target at a time
    const ModelDevil* target = nullptr;  // none while a skill for many is judged as a whole
    // Set for the skill that follows another: its points are scaled down or up by a constant, and
    // it gets no follower of its own.
    bool isChainSkill = false;
    // Over the targets of a skill for many. The party is as it was before the healing.
    int64_t damage = 0, heal = 0, partyHp = 0, partyMaxHp = 0;
};

// How the targets take a skill, for what it costs in icons.
struct Tally {
    int voided = 0, turnedBack = 0, weak = 0;
    // The product over all targets hit physically: two targets at 0.9 each give 0.81. Magic leaves
    // it unchanged.
    float hitRatio = 1;
    // After such a result no chained skill is counted.
    bool isBad() const { return voided > 0 || turnedBack > 0; }
};

// The target stays null when a skill for many was rated, since no single one was picked.
struct Choice {
    int points = 0;
    const ModelDevil* target = nullptr;
};

// Points for giving a good status, and for ending it.
struct StatusPoints {
    Status status;
    int given, taken;
};
// hit() walks this table twice: given counts for a target that lacks the status, taken for one
// that has it and would lose it. A status that isn't listed earns nothing either way.
constexpr StatusPoints statusPoints[] = {
    {Status::ChargePhys, AIAUTO_POINT_REFERENCE_PHYSICAL_CHARGE, AIAUTO_POINT_REFERENCE_PHYSICAL_CHARGE_REMOVE},
    {Status::ChargeMagic, AIAUTO_POINT_REFERENCE_MAGIC_CHARGE, AIAUTO_POINT_REFERENCE_MAGIC_CHARGE_REMOVE},
    {Status::Barrier, AIAUTO_POINT_REFERENCE_BARRIER_SUCCESS, AIAUTO_POINT_REFERENCE_BARRIER_REMOVE},
    {Status::Redia, AIAUTO_POINT_REFERENCE_REDIA_SUCCESS, AIAUTO_POINT_REFERENCE_REDIA_REMOVE},
    {Status::ForceCritical, AIAUTO_POINT_REFERENCE_FORCE_CRITICAL_SUCCESS,
     AIAUTO_POINT_REFERENCE_FORCE_CRITICAL_REMOVE},
    {Status::RepelPhys, AIAUTO_POINT_REFERENCE_REPEL_PHYSICAL_SUCCESS, AIAUTO_POINT_REFERENCE_REPEL_PHYSICAL_REMOVE},
    {Status::RepelMagic, AIAUTO_POINT_REFERENCE_REPEL_MAGIC_SUCCESS, AIAUTO_POINT_REFERENCE_REPEL_MAGIC_REMOVE},
};

class Simulation {
public:
    // Dead enemies are left out here, so nothing further on checks for them, and enemyMaxHp_
    // covers the living alone. ClearUnknownInfo is called on the copies, not on the battle's own
    // devils.
    Simulation(Action& action, const SCAIPointTable& table)
        : action_(action),
          battle_(action.battle()),
          unit_(*action.Unit()),
          table_(table),
          icons_(unit_.Group().PressTurn.Count()) {
        const ModelGroup& enemies = battle_.model.GetOppGroup(unit_);
        enemies_.reserve(size_t(enemies.Length()));
        for (const ModelDevil* unit : enemies) {
            if (unit->IsDead()) continue;
            enemies_.push_back(*unit);
            enemies_.back().Resist.ClearUnknownInfo();
            enemyMaxHp_ += unit->HPMax();
        }
    }

    Choice attack() const {
        Choice best{impossible};
        if (log_) log_->New("アタック");
        for (const ModelDevil& target : enemies_) {
            if (log_) {
                log_->AddAction("アタック", false);
                log_->AddTarget(target.Name());
            }
            const int points = attack(target, {.target = &target});
            if (points > best.points) best = {points, &target};
        }
        // Attacking is the fallback, so it never scores below 0, though the best target found is
        // kept. A skill has to beat this to be chosen.
        best.points = std::max(best.points, 0);
        return best;
    }

    Choice skill(const Skill& skill) {
        if (log_) log_->New(skill.name);
        if (!unit_.Auto.IsAISkillAvailable(skill.id, battle_.consts.ai_auto_repeat_count)) {
            if (log_) log_->AddAction(skill.name, false);
            return {impossible};
        }
        int hp = unit_.HP();
        // What the skill costs in HP is gone before its effects are judged. A repelled hit or
        // self-damage then takes from this remainder, which is how the rating notices that the
        // unit would die.
        if (isPaidInHP(*skill.active)) hp = std::max(hp - unit_.GetSkillTotalCost(skill), 0);
        ActionEffect::PreSet(action_, skill);
        return use(skill, {}, hp);
    }

private:
    // Points by the rules for one thing, which has come out as value.
    int points(int reference, float value, const Situation& situation, float factor = 1) const {
        // Every rule with this reference whose condition holds adds its share. A value of 15 with
        // a rule that multiplies by 3 gives 45; a factor of 0.5 makes it 22.5, cut to 22. For a
        // chained skill the scaling comes after that and is cut again, so the order affects the
        // result.
        int sum = 0;
        for (const SCAIPointSet& rule : table_.point_set) {
            if (rule.ref_ != reference || !holds(rule.condition, reference, situation)) continue;
            int points = truncate(float(calculate(value, float(rule.value), rule.calc_op)) * factor);
            if (situation.isChainSkill) points = truncate(float(points) * battle_.consts.calc_aiauto_chainskill);
            if (log_) log_->AddPoint(rule.condition, reference, points);
            sum += points;
        }
        return sum;
    }

    static int calculate(float value, float operand, int operation) {
        switch (operation) {
            case AIAUTO_POINT_OPERATOR_ADD:
                return round(value + operand);
            case AIAUTO_POINT_OPERATOR_SUB:
                return round(value - operand);
            case AIAUTO_POINT_OPERATOR_MUL:
                return round(value * operand);
            case AIAUTO_POINT_OPERATOR_DIV:
                // A rule that divides by zero counts for nothing.
                return operand == 0 ? 0 : round(value / operand);
            default:
                return 0;
        }
    }

    bool holds(int condition, int reference, const Situation& situation) const {
        switch (condition) {
            case AIAUTO_POINT_CONDITION_NONE:
                return true;
            case AIAUTO_POINT_CONDITION_TARGET_SINGLE:
                return situation.isSingle;
            case AIAUTO_POINT_CONDITION_TARGET_MULTI:
                return !situation.isSingle;
            case AIAUTO_POINT_CONDITION_FIRST_TURN:
                return battle_.data.Wave.Turn == 1;
            case AIAUTO_POINT_CONDITION_LAST_WAVE:
                return battle_.model.wave().wave == battle_.model.wave().wave_max;
            case AIAUTO_POINT_CONDITION_TARGET_HP_LESS_30:
                // The three HP conditions overlap: a target at 25 percent meets all of them, so
                // rules for 30, 50 and 70 add up.
                return hpPercent(reference, situation) <= 30;
            case AIAUTO_POINT_CONDITION_TARGET_HP_LESS_50:
                return hpPercent(reference, situation) <= 50;
            case AIAUTO_POINT_CONDITION_TARGET_HP_LESS_70:
                return hpPercent(reference, situation) <= 70;
            // A rule with a condition that isn't known here is ignored, not applied
            // unconditionally.
            default:
                return false;
        }
    }

    static int hpPercent(int reference, const Situation& situation) {
        // Healing many is judged by the HP of the whole group before the healing: 90 of 300 HP is
        // 30 percent and still meets the lowest limit.
        if (situation.heal > 0 && reference == AIAUTO_POINT_REFERENCE_TOTAL_RECOVERY_RATIO)
            return round(float(situation.partyHp) / float(situation.partyMaxHp) * 100);
        const ModelDevil* target = situation.target;
        // With no single target the largest number is returned, so none of the "HP less than"
        // conditions hold.
        return target ? round(float(target->HP()) / float(target->HPMax()) * 100) : std::numeric_limits<int>::max();
    }

    // A hit that is drained or thrown back costs all icons.
    int turnedBackPoints(const Situation& situation) const {
        // Counted in halves against a base of two. With 8 halves left the loss weighs 6 times,
        // with 2 it weighs nothing, and with 1 the points for gaining icons are given once
        // instead. The value passed is 0, so the points come from rules that add or subtract, and
        // the factor scales them.
        if (icons_ <= 1) return points(AIAUTO_POINT_REFERENCE_INC_PRESS_TURN, 0, situation, float(2 - icons_));
        if (icons_ == 2) return 0;
        return points(AIAUTO_POINT_REFERENCE_DEC_PRESS_TURN, 0, situation, float(icons_ - 2));
    }
    int iconPoints(const Tally& tally, const Situation& situation) const {
        // The worst reaction decides: one target that turns the skill back outweighs any that void
        // it, and one that voids it outweighs weaknesses and misses. With two halves or fewer a
        // skill turned back is judged by the lines below.
        if (tally.turnedBack > 0 && icons_ > 2)
            return points(AIAUTO_POINT_REFERENCE_DEC_PRESS_TURN, 0, situation, float(icons_ - 2));
        if (tally.voided > 0) return points(AIAUTO_POINT_REFERENCE_DEC_PRESS_TURN, 0, situation, 2);
        int sum = 0;
        // Weakness counts once, however many targets have it. At a hit ratio of 0.9 the gain is
        // weighted by 0.9 and the loss for a miss by 0.1.
        if (tally.weak > 0) sum += points(AIAUTO_POINT_REFERENCE_INC_PRESS_TURN, 0, situation, tally.hitRatio);
        if (tally.hitRatio < 1) sum += points(AIAUTO_POINT_REFERENCE_DEC_PRESS_TURN, 0, situation, 1 - tally.hitRatio);
        return sum;
    }

    // The HP that a physical hit takes on average.
    int expectedDamage(const ModelDevil& target, float power, int resistance, float hitRatio) const {
        const auto damage = [&](bool isCritical) {
            // calcDamage gives a loss of HP as a negative number; the sign is turned here so that
            // damage is positive.
            return float(-truncate(ActionEffect::calcDamage({.attacker = unit_,
                                                             .defender = target,
                                                             .power = power,
                                                             .resistance = resistance,
                                                             .isCritical = isCritical})));
        };
        const auto& skills = unit_.skills();
        const float normal = damage(false), critical = damage(true);
        // The attacker's two critical bonuses count for it, and the target's reduction against it.
        const int bonus = skills.critical + skills.criticalUp - target.skills().criticalDown;
        // With 100 normal, 150 critical and a chance of 20, the sum below comes to 140; a hit
        // ratio of 0.5 then leaves 70.
        const float ratio = float(criticalChance(unit_, target, nullptr, float(bonus))) / 100;
        // The server weighs the two this way round.
        return truncate(hitRatio * (critical + (normal - critical) * ratio));
    }
    float hitRatio(const ModelDevil& target, const Skill* skill) const {
        return float(hitChance(unit_, target, nullptr, getSummationHit(unit_, skill) - target.skills().avoid)) / 100;
    }

    // Takes both sides as arguments because a repelled attack asks the same question with the
    // roles exchanged.
    static int resist(const ModelDevil& attacker, const ModelDevil& target) {
        return ActionEffect::checkResistance(&attacker, SKILL_CATEGORY_PHYSICAL, attacker.skills().attackAttr, true,
                                             false, target)
            .result;
    }

    int attack(const ModelDevil& target, const Situation& situation) const {
        const int resistance = resist(unit_, target);
        const auto change = [&](int resistance) {
            return truncate(
                ActionEffect::calcDamage({.attacker = unit_, .defender = target, .resistance = resistance}));
        };
        switch (resistance) {
            case ActionResultType::Drain: {
                const int points = turnedBackPoints(situation);
                // Not negated as in expectedDamage: a positive number is HP that the target gains.
                const int drained = change(resistance);
                return drained < 1 ? points : points + drainedPoints(drained, situation);
            }
            case ActionResultType::Repel: {
                const int points = turnedBackPoints(situation);
                return change(resist(target, unit_)) < 1
                           ? points
                           : points + this->points(AIAUTO_POINT_REFERENCE_REPELED, 1, situation);
            }
            case ActionResultType::Void:
                return points(AIAUTO_POINT_REFERENCE_DEC_PRESS_TURN, 0, situation, 2);
        }
        // Everything from here on is an average over hitting and missing: the damage already
        // contains the hit ratio, and the icon points are split between the miss and, on a
        // weakness, the hit.
        const float hit = hitRatio(target, nullptr);
        const int damage = expectedDamage(target, 1, resistance, hit);
        if (log_) log_->SetOtherInfo("ダメージ " + std::to_string(damage));
        int sum = points(AIAUTO_POINT_REFERENCE_SINGLE_DAMAGE_RATIO, float(share(damage, target.HPMax())), situation);
        if (damage >= target.HP()) sum += points(AIAUTO_POINT_REFERENCE_KILLED_NUM, 1, situation);
        sum += points(AIAUTO_POINT_REFERENCE_DEC_PRESS_TURN, 0, situation, 1 - hit);
        if (resistance == ActionResultType::Weak)
            sum += points(AIAUTO_POINT_REFERENCE_INC_PRESS_TURN, 0, situation, hit);
        // Extra points if the player's knowledge of this target doesn't cover the physical
        // attribute yet. No analysis data means nothing to gain.
        const auto* known = target.Resist.Analyze();
        if (known && !(known->attr & Game::Attribute::Phy))
            sum += points(AIAUTO_POINT_REFERENCE_ANALYZE_OPEN, 1, situation);
        return sum;
    }
    // The healing is set against the maximum HP of all living enemies together, not of the one
    // that drains, and isn't capped at 100.
    int drainedPoints(int drained, const Situation& situation) const {
        return points(AIAUTO_POINT_REFERENCE_DRAINED, 1, situation) +
               points(AIAUTO_POINT_REFERENCE_ENEMY_TOTAL_RECOVERTY_RATIO, float(percent(drained, enemyMaxHp_)),
                      situation);
    }

    static bool isPaidInHP(const SCActive& skill) {
        return skill.cost_type == SKILL_COST_TYPE_HP || skill.cost_type == SKILL_COST_TYPE_HP_PERCENT;
    }
    // A cost in HP is rated like damage to the party, in percent of the unit's maximum. Any other
    // kind, except none, is rated as MP by its plain amount.
    int costPoints(const Skill& skill, const Situation& situation) const {
        const int cost = unit_.GetSkillTotalCost(skill);
        if (isPaidInHP(*skill.active))
            return points(AIAUTO_POINT_REFERENCE_PARTY_DAMAGE_RATIO, float(share(cost, unit_.HPMax())), situation);
        return skill.active->cost_type == SKILL_COST_TYPE_NONE
                   ? 0
                   : points(AIAUTO_POINT_REFERENCE_MP_COST, float(cost), situation);
    }

    // A skill with the one that follows it; hp is what the unit has left.
    Choice use(const Skill& skill, Situation situation, int& hp) {
        const auto& active = *skill.active;
        // A chained skill looks for no successor, which ends the recursion after one step.
        const Skill* next = situation.isChainSkill ? nullptr : battle_.master.GetChainSkill(skill);
        const auto followUp = [&](const Tally& tally) {
            if (!next || tally.isBad()) return 0;
            Situation following = situation;
            following.isChainSkill = true;
            // The follower works on its own copy of the HP, so its losses don't reach the caller.
            // Its best target is dropped too; only the points are used.
            int left = hp;
            return use(*next, following, left).points;
        };

        // Enemies are the cleaned copies, while the unit and its party are the battle's own
        // devils. Dead members of the party are candidates only for a skill that can resurrect.
        std::vector<const ModelDevil*> targets;
        if (active.IsTargetOwn()) {
            targets = {&unit_};
        } else if (active.IsTargetEnemy()) {
            for (const ModelDevil& target : enemies_) targets.push_back(&target);
        } else {
            for (const ModelDevil* target : unit_.Group())
                if (!target->IsDead() || active.IsRessurect()) targets.push_back(target);
        }

        // The situation is copied before isSingle is set below. For a first skill it is therefore
        // still true, and cost rules for single targets apply even if the skill is for many.
        const auto cost = [&, before = situation] { return costPoints(skill, before); };  // whomever it is for
        situation.isSingle = active.IsTargetSingle() || active.IsTargetOwn();
        if (situation.isSingle) {
            Choice best{impossible};
            for (const ModelDevil* target : targets) {
                if (log_) log_->AddAction(skill.name, situation.isChainSkill);
                Tally tally;
                situation.target = target;
                // Only one candidate will be hit in the end, so what a repelled hit costs is taken
                // from a copy and doesn't weigh on the next candidate.
                int left = hp;
                int points = hit(skill, *target, tally, situation, left);
                points += iconPoints(tally, situation) + cost() + after(skill, {&target, 1}, situation, hp);
                points += followUp(tally);
                // Of equal targets the first one stays.
                if (points > best.points) best = {points, target};
            }
            return best;
        }

        // For many, one tally and one situation collect all the targets, and the cost is counted
        // once. Damage and healing are rated as sums afterwards: 300 and 200 damage against 1000
        // HP in all are 50 percent.
        Tally tally;
        int points = 0;
        if (log_) log_->AddAction(skill.name, situation.isChainSkill);
        for (const ModelDevil* target : targets) points += hit(skill, *target, tally, situation, hp);
        points += cost();
        points += after(skill, targets, situation, hp);
        if (active.IsTargetEnemy() && situation.damage != 0)
            points += this->points(AIAUTO_POINT_REFERENCE_TOTAL_DAMAGE_RATIO,
                                   float(share(situation.damage, enemyMaxHp_)), situation);
        if (!active.IsTargetEnemy() && situation.heal != 0)
            points += this->points(AIAUTO_POINT_REFERENCE_TOTAL_RECOVERY_RATIO,
                                   float(share(situation.heal, situation.partyMaxHp)), situation);
        // followUp copies the situation. Without this reset the chained skill would add its own
        // sums to those already rated.
        situation.damage = situation.heal = situation.partyHp = situation.partyMaxHp = 0;
        points += iconPoints(tally, situation);
        return {points + followUp(tally)};
    }

    // Everything that a skill does to one target.
    int hit(const Skill& skill, const ModelDevil& target, Tally& tally, Situation& situation, int& hp) const {
        if (log_) log_->AddTarget(target.Name());
        const auto& active = *skill.active;
        const int resistance =
            ActionEffect::checkResistance(&unit_, active.category, active.attr, active.IsDamage(), false, target)
                .result;
        // Ailments, instant death and the removal of good statuses need a valid result. Damage and
        // buffs get the resistance itself and deal with it on their own.
        const bool isValid = ActionEffect::IsResultValid(resistance);
        int sum = 0;
        if (active.damage && !target.IsDead()) sum += damage(skill, target, resistance, tally, situation, hp);
        if (active.heal) sum += heal(skill, target, situation);
        // The dead are here for resurrection, which heal() has just rated. Everything below
        // concerns the living, so this has to stay behind it.
        if (target.IsDead()) return sum;

        if (active.buff) sum += buff(skill, target, resistance, situation);
        if (active.IsBad() && isValid) sum += ailments(skill, target, situation);
        if (active.heal) sum += cures(active, target, situation);
        if (active.good)
            for (const StatusPoints& status : statusPoints)
                if (StatusRules::find(status.status)->given(active) >= 1 && !target.has(status.status))
                    sum += points(status.given, 1, situation);
        const float death = active.GetOtherValue(ACTIVE_SKILL_OTHER_DEATH);
        // The chance counts as a fraction of a kill: 40 percent passes 0.4 where a certain kill
        // passes 1.
        if (death != 0 && isValid && isUsable(active, unit_))
            sum += points(AIAUTO_POINT_REFERENCE_KILLED_NUM, death / 100, situation);
        if (active.good_cancel && isValid)
            for (const StatusPoints& status : statusPoints)
                if (StatusRules::find(status.status)->taken(active) != 0 && target.has(status.status))
                    sum += points(status.taken, 1, situation);
        return sum;
    }

    int damage(const Skill& skill, const ModelDevil& target, int resistance, Tally& tally, Situation& situation,
               int& hp) const {
        const auto& active = *skill.active;
        const float power = active.damage->power;
        const bool isMagic = !active.IsPhy();
        const auto change = [&](int resistance, const Skill* skill) {
            return truncate(ActionEffect::calcDamage({.attacker = unit_,
                                                      .defender = target,
                                                      .skill = skill,
                                                      .power = power,
                                                      .resistance = resistance,
                                                      .isMagic = isMagic}));
        };
        switch (resistance) {
            case ActionResultType::Repel: {
                ++tally.turnedBack;
                int sum = points(AIAUTO_POINT_REFERENCE_REPELED, 1, situation);
                // The roles are exchanged: what comes back meets the unit's own resistance to the
                // skill.
                const int back =
                    ActionEffect::checkResistance(&target, active.category, active.attr, true, false, unit_).result;
                const int suffered = change(back, &skill);
                // The HP are carried from target to target, and the check for at least 1 lets the
                // unit die only once. With 120 left, a loss of 150 brings it to 0 and adds the
                // points for a death; a second repelling target then finds 0 and adds none.
                if (hp >= 1 && (hp = std::max(hp + suffered, 0)) == 0)
                    sum += points(AIAUTO_POINT_REFERENCE_PARTY_DEAD_NUM, 1, situation);
                return sum + points(AIAUTO_POINT_REFERENCE_PARTY_DAMAGE_RATIO, float(share(-suffered, target.HPMax())),
                                    situation);
            }
            case ActionResultType::Drain:
                ++tally.turnedBack;
                return drainedPoints(change(resistance, isMagic ? &skill : nullptr), situation);
            case ActionResultType::Void:
                // No points here: iconPoints charges for it later from the tally.
                ++tally.voided;
                return 0;
            case ActionResultType::Weak:
                ++tally.weak;
        }
        // Magic is taken to hit with certainty and is rated without criticals; physical skills use
        // the average of expectedDamage.
        const float ratio = isMagic ? 1 : hitRatio(target, &skill);
        const int damage = isMagic ? -change(resistance, &skill) : expectedDamage(target, power, resistance, ratio);
        if (log_) log_->SetOtherInfo("ダメージ " + std::to_string(damage));
        tally.hitRatio *= ratio;
        int sum = 0;
        // A skill for one target is rated at once. Otherwise the damage is only summed, and use()
        // rates the total.
        if (active.IsTargetSingle())
            sum += points(AIAUTO_POINT_REFERENCE_SINGLE_DAMAGE_RATIO, float(share(damage, target.HPMax())), situation);
        else
            situation.damage += damage;
        if (damage >= target.HP()) sum += points(AIAUTO_POINT_REFERENCE_KILLED_NUM, 1, situation);
        if (damage >= 1 && active.DrainHP() > 0) {
            const int drained = DevilCalc::Curse(truncate(float(damage) * active.DrainHP()), unit_);
            sum += points(AIAUTO_POINT_REFERENCE_SINGLE_RECOVERY_RATIO, float(gained(drained, unit_)), situation);
        }
        return sum;
    }

    // In percent of the unit's HP, of which it can't have more than all.
    static int gained(int hp, const ModelDevil& unit) {
        // Healing beyond the maximum is worth nothing: at 180 of 200 HP, 50 points restore 20,
        // which is 10 percent.
        return share(std::min(unit.HP() + hp, unit.HPMax()) - unit.HP(), unit.HPMax());
    }

    int heal(const Skill& skill, const ModelDevil& target, Situation& situation) const {
        const auto& active = *skill.active;
        const bool isDead = target.IsDead();
        // Resurrection and ordinary healing exclude each other per target: the dead need a skill
        // that resurrects, the living one with healing power. Whoever fails this is also left out
        // of the party's totals.
        if (isDead ? !active.IsRessurect() : active.heal->power <= 0) return 0;
        const int healed = isDead ? ActionEffect::calcRessurection(target, skill)
                                  : ActionEffect::calcRestoration(unit_, target, skill);
        const int sum = isDead ? points(AIAUTO_POINT_REFERENCE_RESSURECTION_NUM, 1, situation) : 0;
        if (active.IsTargetSingle())
            return sum + points(AIAUTO_POINT_REFERENCE_SINGLE_RECOVERY_RATIO, float(gained(healed, target)), situation);
        situation.heal += std::min(target.HP() + healed, target.HPMax()) - target.HP();
        situation.partyHp += target.HP();
        situation.partyMaxHp += target.HPMax();
        return sum;
    }

    int buff(const Skill& skill, const ModelDevil& target, int resistance, const Situation& situation) const {
        const auto& buff = *skill.active->buff;
        if ((!buff.atk && !buff.def && !buff.agi) || !isBuffUseful(*skill.active, target) ||
            !isUsable(*skill.active, unit_))
            return 0;
        // Lowering a stat within the player's own party has its own reference; any other lowering
        // is rated as a debuff.
        const bool isOwn = unit_.IsPlayer() && target.IsPlayer();
        int sum = 0;
        // Only the direction counts, not the size: changes of +2, 0 and -1 give one buff and one
        // debuff.
        for (const int stages : ActionEffect::calcBuffDebuff(action_.randomBuff, target, skill, resistance)) {
            if (stages > 0) sum += points(AIAUTO_POINT_REFERENCE_BUFF, 1, situation);
            if (stages < 0)
                sum += points(isOwn ? AIAUTO_POINT_REFERENCE_PARTY_BUFF_DOWN : AIAUTO_POINT_REFERENCE_DEBUFF, 1,
                              situation);
        }
        return sum;
    }

    int ailments(const Skill& skill, const ModelDevil& target, const Situation& situation) const {
        int sum = 0;
        for (const StatusRules& rules : StatusRules::ailments()) {
            if (target.has(rules.status)) continue;
            const int chance = ailmentChance(unit_, target, rules.status, &skill, rules.given(*skill.active));
            // The reference is found by distance from Poison, so these constants must follow the
            // order of the ailments in Status. The status two places after Poison uses the
            // constant two above the base.
            sum += points(AIAUTO_POINT_REFERENCE_POISON_PROBABILITY + int(rules.status) - int(Status::Poison),
                          float(chance), situation);
        }
        return sum;
    }
    int cures(const SCActive& skill, const ModelDevil& target, const Situation& situation) const {
        int sum = 0;
        for (const StatusRules& rules : StatusRules::ailments())
            if (rules.taken(skill) != 0 && target.has(rules.status))
                sum += points(AIAUTO_POINT_REFERENCE_REMOVE_POISON_NUM + int(rules.status) - int(Status::Poison), 1,
                              situation);
        return sum;
    }

    // What a skill costs its user in HP, and what the player learns from it.
    int after(const Skill& skill, std::span<const ModelDevil* const> targets, const Situation& situation,
              int& hp) const {
        const auto& active = *skill.active;
        int sum = 0;
        // A unit that is already at 0, through its cost or a repelled hit, isn't charged again and
        // can't die a second time.
        if (const int lost = active.SelfDamagePer(); hp >= 1 && lost >= 1) {
            sum += points(AIAUTO_POINT_REFERENCE_SINGLE_DAMAGE_RATIO, float(lost), situation);
            hp = std::max(hp - unit_.getHPByPercent(lost), 0);
            if (hp == 0) sum += points(AIAUTO_POINT_REFERENCE_PARTY_DEAD_NUM, 1, situation);
        }
        int learned = 0, most = 0;
        for (const ModelDevil* target : targets) {
            const auto* known = target->Resist.Analyze();
            if (!known) continue;
            // The attributes that can be resisted and that the player doesn't know yet for this
            // target.
            const unsigned unknown = ~unsigned(known->attr) & Game::Attribute::Resistible;
            learned += (unknown & active.attr) != 0;
            most = std::max(most, std::popcount(unknown));
        }
        // Normally a target counts once if the skill's attribute is new for it. Say that holds for
        // two targets and the least known one has five gaps: learned is 2, opening all raises it
        // to 5, and opening one limits it to 1.
        if (active.IsAnalyzeAllOpen()) learned = std::max(learned, most);
        if (active.IsAnalyzeOneOpen()) learned = std::min(std::max(learned, most), 1);
        if (learned > 0) sum += points(AIAUTO_POINT_REFERENCE_ANALYZE_OPEN, float(learned), situation);
        return sum;
    }

    Action& action_;
    GameManager& battle_;
    const ModelDevil& unit_;
    const SCAIPointTable& table_;
    PointLog* const log_ = PointLog::installed;
    // Initialised from unit_, which therefore has to be declared before it.
    const int icons_;  // halves
    // Choices point into this vector, so it mustn't change after the constructor, and such a
    // pointer is good only as long as the simulation lives.
    std::vector<ModelDevil> enemies_;
    int64_t enemyMaxHp_ = 0;
};

// No skill is a plain attack.
struct Command {
    const Skill* skill = nullptr;
    int target = -1;  // its place, if one was chosen
};

Command tryAll(Action& action, const SCAIPointTable& table) {
    // Declared before the simulation, so it spans all the ratings and ends when this function
    // returns, before simulate() writes the command.
    const GameManager::Trial trial(action.battle());
    const ModelDevil& unit = *action.Unit();
    Simulation simulation(action, table);
    Choice best = simulation.attack();
    const Skill* chosen = nullptr;
    for (const Skill* skill : unit.skills().usable) {
        if (!skill->active || unit.has(Status::Close) || !unit.hasEnoughCost(*skill, false) ||
            unit.isOverUseLimit(*skill))
            continue;
        const Choice choice = simulation.skill(*skill);
        // Ties go to what came first: with the attack at 30 and skills at 30, 45 and 45, the first
        // skill with 45 wins.
        if (choice.points < 1 || choice.points <= best.points) continue;
        best = choice;
        chosen = skill;
    }
    // buff() reads this while rating; it is emptied so that nothing from the trial remains in the
    // action.
    action.randomBuff = {};
    // The place is returned instead of the pointer, because an enemy target is a copy that is gone
    // after this line.
    return {chosen, best.target ? best.target->Index() : -1};
}

}  // namespace

void simulate(Action& action) {
    GameManager& battle = action.battle();
    ModelDevil& unit = *action.Unit();
    auto& command = action.command;
    const auto* table = battle.master.findPointTable(unit.BaseData().ai_type);
    if (!table) {
        command.Type = CommandType::Pass;
        command.Name = Manager::GetText("battle_action_pass");
        return;
    }

    if (PointLog::installed) PointLog::installed->Create(battle.model.wave().wave, battle.data.Wave.Turn, unit.Name());
    const Command best = tryAll(action, *table);
    if (PointLog::installed) PointLog::installed->Write();

    if (best.skill) {
        // Only the command really chosen is recorded, in the same Auto that Simulation::skill asks
        // whether a skill may be used again.
        unit.Auto.AddUsedSkillId(best.skill->id);
        command.Type = CommandType::Skill;
        command.Name = best.skill->name;
        command.SetSkill(battle, best.skill);
    } else {
        unit.Auto.AddUsedAttack();
        command.SetAttack(unit);
        command.Name = Manager::GetText("battle_action_attack");
    }
    // The target is -1 if the winner is a skill for many.
    selectTarget(action, best.target, unit.Group(), battle.model.GetOppGroup(unit), true);
}

}  // namespace Ashgrove::Scenes::Battle::PointSimulation

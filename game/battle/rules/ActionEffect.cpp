/*
 * Turns a command into recorded outcomes: HP and MP changes, result flags, stage moves and status
 * changes, gathered in the effects of the action. calcAction settles costs and counters, lets
 * PreSet roll a random buff once, then takes the targets one by one through resolveAttack or
 * resolveSkill. Both ask checkResistance first, and its Reaction steers the strike and what
 * follows. Statuses are read from the units while their removal is only recorded, so a charge
 * still counts for later targets of the same action. calcRepeling and calcCounter instead fill the
 * acting unit's own effect and replace its result.
 */
#include "game/battle/rules/ActionEffect.h"

#include <algorithm>

#include "game/battle/rules/GameManager.h"
#include "game/battle/rules/SkillPassive.h"
#include "game/battle/rules/SkillSummoner.h"
#include "game/battle/rules/chances.h"
#include "game/http/define/Game.h"

namespace Ashgrove::Scenes::Battle::ActionEffect {

using namespace Server::Define::Game;
using Utility::Number::truncate;
using ConditionChange = Action::ConditionChange;
using Effect = Action::Effect;

namespace {

// The good statuses that a hit uses up, in the order in which they end.
class UsedStatuses {
public:
    // None and anything past the fourth entry are dropped, so a caller can pass a reaction's
    // usedBarrier unchecked. One hit adds at most two: ForceCritical and a charge in strike, or a
    // shield and a charge in calcRepeling.
    void add(Status status) {
        if (status != Status::None && size_ < int(statuses_.size())) statuses_[size_++] = status;
    }
    void removeFrom(Effect& effect) const {
        for (int i = 0; i < size_; ++i) effect.addCondition({ConditionChange::Action_Remove, {statuses_[i]}});
    }

private:
    std::array<Status, 4> statuses_{};
    int size_ = 0;
};

// Only notes the charge. The unit keeps it, so calcDamage can still find it on the attacker
// afterwards.
void useCharge(const ModelDevil& unit, bool isMagic, UsedStatuses& used) {
    if (unit.has(chargeOf(isMagic))) used.add(chargeOf(isMagic));
}

// A plain attack has no skill and gets power 1. A skill must have a damage part, which is read
// unchecked; resolveSkill gets here only after IsDamage().
float powerOf(const Skill* skill) { return skill ? skill->active->damage->power : 1; }
// Every category but the physical one counts as magic, and a plain attack counts as physical.
bool isMagic(const Skill* skill) { return skill && skill->active->category != SKILL_CATEGORY_PHYSICAL; }

// Whether a physical hit lands, and whether critically; a magic one always lands, and never critically.
enum class Landing { Missed, Hit, Critical };
Landing land(const ModelDevil& attacker, const ModelDevil& target, const Skill* skill, Status usedBarrier,
             UsedStatuses& used) {
    GameManager& battle = attacker.battle();
    // Returns before any roll and before ForceCritical is looked at, so a magic hit does not use
    // that status up.
    if (isMagic(skill)) return Landing::Hit;
    // A hit on a repel shield has to land, because the callers remove the shield after the strike
    // without asking whether it missed. A certain hit also takes no roll for landing, as the test
    // below stops at isCertain.
    const bool isCertain = usedBarrier == Status::RepelPhys || attacker.IsTutorial || battle.model.isTaught() ||
                           target.hasBadStatus(Status::Bind);
    const int hitBonus = getSummationHit(attacker, skill) - target.skills().avoid;
    if (!isCertain && !battle.random.LE(hitChance(attacker, target, skill, hitBonus))) return Landing::Missed;
    if (attacker.IsTutorial) return Landing::Hit;
    // Replaces the critical roll. The status is used up only here, so a miss, or any hit in a
    // tutorial, leaves it in place.
    if (attacker.has(Status::ForceCritical)) {
        used.add(Status::ForceCritical);
        return Landing::Critical;
    }
    const auto& skills = attacker.skills();
    const float bonus = float(skills.critical + skills.criticalUp - target.skills().criticalDown) +
                        SkillSummoner::CriticalRateUp(attacker.Group().Summoner, attacker);
    return battle.random.LE(criticalChance(attacker, target, skill, bonus)) ? Landing::Critical : Landing::Hit;
}

// One hit: sets the flags of the target's result, and returns the change of its HP.
float strike(const ModelDevil& attacker, Effect& target, const Skill* skill, const Reaction& reaction,
             UsedStatuses& used) {
    auto& conditional = attacker.battle().conditional;
    const Landing landing = land(attacker, *target.unit, skill, reaction.usedBarrier, used);
    if (landing == Landing::Missed) {
        target.result |= ActionResultType::Duck;
        // Only a physical hit can miss, hence the fixed false. The miss still costs the attacker
        // its physical charge.
        useCharge(attacker, false, used);
        conditional.AddSpMatch(&attacker, COND_TIMING_CONDITIONS_MISS);
        return 0;
    }
    const bool turnedBack = reaction.result & ActionResultType::VoidAll;
    target.result |= reaction.result;
    // Stands before the return for Void, so a voided hit uses the charge as well.
    useCharge(attacker, isMagic(skill), used);
    if (reaction.result == ActionResultType::Void) return 0;
    // A hit that is turned back gets neither Damage nor Critical. Unless it is voided, its value
    // is still worked out below, and calcRepeling reads the recorded HP change if the attacker
    // drains its own hit.
    if (!turnedBack) {
        target.result |= ActionResultType::Damage;
        if (landing == Landing::Critical) {
            target.result |= ActionResultType::Critical;
            conditional.AddSpMatch(&attacker, COND_TIMING_CONDITIONS_CRITICAL);
        }
    }
    return calcDamage({.attacker = attacker,
                       .defender = *target.unit,
                       .skill = skill,
                       .power = powerOf(skill),
                       .resistance = reaction.result,
                       .result = target.result,
                       .isMagic = isMagic(skill),
                       .isCritical = landing == Landing::Critical});
}

// A tutorial can soften a hit.
void addDamage(Effect& target, float damage) {
    // Adds to the HP change instead of setting it, since healing and kill write to the same sum.
    // Without a tutorial hook the truncated damage goes in as it is.
    const auto& soften = target.unit->battle().tutorial;
    target.hp += soften ? soften(truncate(damage), *target.unit) : truncate(damage);
}

// Who was hit can give an ailment back.
void DamageAfter(Effect& attacker, const Effect& target, int resistance) {
    // The first effect receives the ailment and the second belongs to the unit that was hit, so
    // calcCounter passes the two the other way round.
    if (!IsResultValid(resistance)) return;
    const Status ailment = SkillPassive::AddBadCondition(*target.unit, target.result);
    if (ailment != Status::None)
        attacker.addCondition({ConditionChange::Action_Add, {ailment, 0, attacker.unit->IsPlayer()}});
}

void heal(const ModelDevil* unit, Effect& target, const Skill& skill) {
    const auto& heal = *skill.active->heal;
    if (heal.power > 0 || heal.ressurect > 0 || heal.rate_val > 0 || heal.mp > 0)
        target.result |= ActionResultType::Restore;
    // Power is worked out from the user, so without one this part is skipped, while revival,
    // percentage and MP still count. The parts add up when a skill has several.
    if (heal.power > 0 && unit) target.hp += calcRestoration(*unit, *target.unit, skill);
    if (heal.ressurect > 0) {
        target.result |= ActionResultType::Resurrect;
        target.hp += calcRessurection(*target.unit, skill);
    }
    if (heal.rate_val > 0) target.hp += calcHealPercent(unit, *target.unit, skill);
    if (heal.mp > 0) target.mp += heal.mp;
}

void moveStages(const Action& action, Effect& target, const Skill& skill, int resistance) {
    const auto& buff = skill.active->buff;
    // calcBuffDebuff looks only at the resistance, so the flags that the strike has set on the
    // target must be tested here.
    if (!buff || !IsResultValid(resistance | target.result)) return;
    target.buff = calcBuffDebuff(action.randomBuff, *target.unit, skill, resistance);
    if (buff->random > 0 || buff->atk || buff->def || buff->agi || buff->purgeup || buff->purgedown)
        target.result |= ActionResultType::Buff;
    // Looks at the stages that the unit has now, not at the changes just worked out. With stages
    // 0, 0 and -2, none(1) is true and none(-1) is false, so a skill that purges raised values
    // reports that it did not work.
    const auto none = [&](int sign) {
        return std::none_of(target.unit->buff.begin(), target.unit->buff.end(),
                            [sign](const BuffStage& buff) { return buff.stage * sign > 0; });
    };
    if ((buff->purgeup && none(1)) || (buff->purgedown && none(-1))) target.InfoSkillWorked = false;
}

void giveGoodStatuses(const Action& action, Effect& target, const Skill& skill) {
    GameManager& battle = action.battle();
    for (const StatusRules& rules : StatusRules::goodStatuses()) {
        // Below 1 the skill does not give this status. The strength itself becomes the status's
        // value unless the rule names a constant for its turns: a strength of 150 without one is
        // stored as 150.
        const int strength = int(rules.given(*skill.active));
        if (strength < 1) continue;
        // The removal is recorded before the addition, so the new status follows the one it
        // replaces.
        if (target.unit->has(rules.replaces)) target.addCondition({ConditionChange::Action_Remove, {rules.replaces}});
        const int value = rules.turns ? battle.consts.*rules.turns : strength;
        const auto name = rules.status == Status::Barrier ? Text::Word::key(rules.name) : Text::Word{skill.name};
        target.addCondition({ConditionChange::Action_Add, {rules.status, int16_t(value), action.IsPlayer(), name}});
        battle.conditional.AddSpMatch(target.unit, COND_TIMING_CONDITIONS_GOOD_STATUS);
        battle.conditional.AddSpMatch(target.unit, rules.match);
    }
}

void giveAilments(const Action& action, Effect& target, const Skill& skill) {
    const ModelDevil* attacker = action.Unit();
    if (!attacker || !skill.active->bad) return;
    auto& conditional = action.battle().conditional;
    auto& dice = action.battle().random;
    // A barrier blocks all ailments at once and before any dice are rolled. The message appears
    // only for a skill that IsBad().
    if (const Condition* barrier = target.unit->Conditions.find(Status::Barrier)) {
        if (skill.active->IsBad())
            target.DmgPopupInfoList.push_back({"battle_info_block", {target.unit->Name()}, barrier->name});
        return;
    }
    for (const StatusRules& rules : StatusRules::ailments()) {
        const float rate = rules.given(*skill.active);
        // A rate below 1 skips the roll. Each remaining ailment has a roll of its own, so one
        // skill can give several, and the order of the rules decides which roll goes to which
        // ailment.
        if (rate < 1 || !dice.LE(ailmentChance(*attacker, *target.unit, rules.status, &skill, rate))) continue;
        target.addCondition({ConditionChange::Action_Add, {rules.status, 0, attacker->IsPlayer()}});
        conditional.AddSpMatch(target.unit, COND_TIMING_CONDITIONS_BAD_STATUS);
        conditional.AddSpMatch(target.unit, rules.match);
    }
}

void end(Status status, Effect& target, const Skill& skill) {
    // The rule is used without a null check, so a status passed here must have an entry in
    // StatusRules.
    if (!StatusRules::find(status)->taken(*skill.active)) return;
    if (target.unit->has(status))
        target.addCondition({ConditionChange::Action_Remove, {status}});
    else
        target.InfoSkillWorked = false;
}

void cureAilments(Effect& target, const Skill& skill) {
    for (const StatusRules& rules : StatusRules::ailments()) end(rules.status, target, skill);
}

void endGoodStatuses(Effect& target, const Skill& skill) {
    // Listing a status here does not end it by itself: end() first asks its rule whether this
    // skill takes it.
    for (const Status status : {Status::ChargePhys, Status::ChargeMagic, Status::ForceCritical, Status::RepelPhys,
                                Status::RepelMagic, Status::Barrier, Status::Redia})
        end(status, target, skill);
}

void kill(const Action& action, Effect& target, const Skill& skill, int resistance) {
    const int chance = skill.active->GetOtherInt(ACTIVE_SKILL_OTHER_DEATH);
    if (chance <= 0) return;
    // Needs the flags of the strike as well as the resistance, so this has to run after the
    // strike.
    if (!IsResultValid(resistance | target.result)) {
        // The boss test comes first, so a boss costs no roll. checkResistance gives a boss an
        // empty reaction to a death skill unless a repel shield answers first, which leads here
        // rather than to Void.
        target.result |= ActionResultType::Void;
    } else if (target.unit->IsBoss() || !action.battle().random.LE(chance)) {
        target.result |= ActionResultType::EscapeDeath;
    } else {
        target.DmgPopupInfoList.push_back({"battle_info_instant_kill", {target.unit->Name()}, {skill.name}});
        // The resistance is added again because a skill without damage never went through strike,
        // which otherwise sets it.
        target.result |= resistance | ActionResultType::Death | ActionResultType::Damage;
        // Comes on top of what is already recorded: with 80 HP and a change of -30 the sum becomes
        // -110.
        target.hp -= target.unit->HP();
    }
}

// By its level a skill can give back MP.
void returnMP(ModelDevil& unit, const Skill& skill) {
    const auto chance = levelBonus(unit, &skill, SKILL_LEVEL_AFFECT_MP_RETURN);
    // Paid to the unit at once, not recorded in an effect. The amount is read from skl_lv only
    // when there is a level bonus and its roll succeeds.
    if (chance && unit.battle().random.LE(*chance)) unit.incMP(skill.active->skl_lv->init_param2);
}

void resolveAttack(Action& action, Effect& target) {
    // calcAction calls this only when the action has a unit, so the pointer is not tested again.
    const ModelDevil& attacker = *action.Unit();
    const Reaction reaction =
        checkResistance(&attacker, SKILL_CATEGORY_PHYSICAL, attacker.skills().attackAttr, true, false, *target.unit);
    UsedStatuses used;
    addDamage(target, strike(attacker, target, nullptr, reaction, used));
    // Follows the strike, which fills the list; the statuses go from the attacker's effect, while
    // the shield below goes from the target's.
    used.removeFrom(action.unitEffect);
    if (reaction.usedBarrier != Status::None)
        target.addCondition({ConditionChange::Action_Remove, {reaction.usedBarrier}});
    DamageAfter(action.unitEffect, target, reaction.result);
}

void resolveSkill(Action& action, Effect& target, const Skill& skill) {
    const ModelDevil* attacker = action.Unit();
    const auto& active = *skill.active;
    const Reaction reaction = checkResistance(attacker, active.category, active.attr, active.IsDamage(),
                                              active.GetOtherInt(ACTIVE_SKILL_OTHER_DEATH) > 0, *target.unit);
    UsedStatuses used;
    // Without a user there is no strike, but the steps below that need none still run.
    if (attacker && active.IsDamage()) {
        const float damage = strike(*attacker, target, &skill, reaction, used);
        if (active.DrainHP() > 0 && target.isSetResult(ActionResultType::Damage)) {
            // Taken from the damage before addDamage lets a tutorial soften it. A strike of -200
            // with DrainHP() of 0.5 gives 100, and a cursed attacker with a curse_decrease_rate of
            // 50 gets 50 of that.
            const int drained = truncate(std::abs(damage) * active.DrainHP());
            action.unitEffect.hp += DevilCalc::Curse(drained, *attacker);
            action.unitEffect.result |= ActionResultType::DrainHP;
        }
        addDamage(target, damage);
        DamageAfter(action.unitEffect, target, reaction.result);
    }
    if (IsResultValid(reaction.result)) {
        if (const int drained = active.GetOtherInt(ACTIVE_SKILL_OTHER_DRAIN_MP); attacker && drained > 0) {
            // No more is moved than the target has: a drain of 30 from a unit with 12 MP takes 12
            // and gives 12.
            const int moved = std::min(drained, target.unit->MP());
            target.mp -= moved;
            action.unitEffect.mp += moved;
            action.unitEffect.result |= ActionResultType::DrainMP;
        }
        if (const int lost = active.GetOtherInt(ACTIVE_SKILL_OTHER_MP_DAMAGE); lost > 0) {
            target.mp -= std::min(lost, target.unit->MP());
            target.result |= ActionResultType::DamageMP;
        }
    }
    if (active.heal) heal(attacker, target, skill);
    moveStages(action, target, skill, reaction.result);
    // Not tied to the resistance, unlike the ailments below.
    if (active.good) giveGoodStatuses(action, target, skill);
    if (IsResultValid(reaction.result | target.result)) {
        giveAilments(action, target, skill);
        if (active.heal) cureAilments(target, skill);
    }
    kill(action, target, skill, reaction.result);
    if (active.good_cancel && IsResultValid(reaction.result)) endGoodStatuses(target, skill);
    if (active.IsAnalyzeOneOpen()) action.battle().events.Trigger(EventAnalyzeTarget{target.unit->Index()});
    used.removeFrom(action.unitEffect);
    if (reaction.usedBarrier != Status::None)
        target.addCondition({ConditionChange::Action_Remove, {reaction.usedBarrier}});
}

}  // namespace

Reaction checkResistance(const ModelDevil* attacker, int category, int attr, bool isDamage, bool isDeath,
                         const ModelDevil& target) {
    auto& conditional = target.battle().conditional;
    const bool pierces = attacker && attacker->skills().canPenatrateAttr(attr);
    // A repel shield answers only damage of its own category, and neither an attack of attribute
    // All nor one that pierces. It comes before the boss rule and the unit's own resistances.
    if (attr != Game::Attribute::All && isDamage && !pierces) {
        const Status barrier = category == SKILL_CATEGORY_PHYSICAL ? Status::RepelPhys
                               : category == SKILL_CATEGORY_MAGIC  ? Status::RepelMagic
                                                                   : Status::None;
        if (barrier != Status::None && target.has(barrier)) return {ActionResultType::Repel, barrier};
    }
    // Leaves before any resistance or weakness is looked at, so a boss meets such a skill as
    // neutral even where it is weak.
    if (isDeath && target.IsBoss()) return {};
    if (!pierces) {
        // The order is the priority: a unit that has both Drain and Repel for the attribute
        // drains. All three come before Strong, and Strong before Weak.
        constexpr struct {
            Resistance resistance;
            int result, match;
        } reactions[] = {
            {Resistance::Drain, ActionResultType::Drain, COND_TIMING_CONDITIONS_ABSORPTION},
            {Resistance::Repel, ActionResultType::Repel, COND_TIMING_CONDITIONS_REFLECTION},
            {Resistance::Void, ActionResultType::Void, COND_TIMING_CONDITIONS_INVALIDATION},
        };
        for (const auto& reaction : reactions)
            if (target.Resist.has(reaction.resistance, attr)) {
                conditional.AddSpMatch(&target, reaction.match);
                return {reaction.result};
            }
        if (target.Resist.has(Resistance::Strong, attr)) return {ActionResultType::Strong};
    }
    // Outside the piercing test, so an attack that pierces skips the resistances but still finds a
    // weakness.
    if (!target.Resist.has(Resistance::Weak, attr)) return {};
    conditional.AddSpMatch(attacker, COND_TIMING_CONDITIONS_WEAK_POINT);
    return {ActionResultType::Weak};
}

StageChanges calcBuffDebuff(const StageChanges& randomBuff, const ModelDevil& target, const Skill& skill,
                            int resistance) {
    const auto& buff = skill.active->buff;
    if (!buff || !IsResultValid(resistance)) return {};
    // The random changes come from PreSet, which must have run for this action before.
    StageChanges changes = buff->random > 0 ? randomBuff : StageChanges{buff->atk, buff->def, buff->agi};
    for (const Stat stat : {Atk, Vit, Agi}) {
        const int stage = target.buff[stat].stage;
        // Replaces the skill's own change for that value instead of adding to it. At stage 2, a
        // purge gives -2 even if the skill also lowers the value by 1, so the stage ends at 0.
        if ((buff->purgeup && stage > 0) || (buff->purgedown && stage < 0)) changes[stat] = -stage;
    }
    return changes;
}

void PreSet(Action& action, const Skill& skill) {
    if (!skill.active->buff || skill.active->buff->random < 1) return;
    const auto& buff = *skill.active->buff;
    std::array<Stat, 3> stats{Atk, Vit, Agi};
    // Shuffles the three values from the back, so none can be picked twice. The upper end of the
    // range must be exclusive: for i = 2 the index may be 0, 1 or 2.
    for (int i = 2; i > 0; --i) std::swap(stats[i], stats[action.battle().chance.range(0, i + 1)]);
    action.randomBuff = {};
    // The first entries of the shuffled order get the skill's amounts and the rest stay 0. With
    // random 2, amounts of 1 and the order Agi, Atk, Vit, the result is 1, 0, 1 for Atk, Vit, Agi.
    // More than 3 counts as 3.
    for (int i = 0; i < std::min<int>(buff.random, 3); ++i)
        action.randomBuff[stats[i]] = StageChanges{buff.atk, buff.def, buff.agi}[stats[i]];
}

void calcAction(Action& action) {
    GameManager& battle = action.battle();
    ModelDevil* unit = action.Unit();
    const Skill* skill = action.command.usedSkill();
    // Chain skills and summoner skills skip the costs, use counts and mission progress, but are
    // still resolved against the targets below.
    if (!action.IsChainSkill() && !action.unitEffect.IsSummonerSkill) {
        switch (action.command.Type) {
            case CommandType::Attack:
                battle.mission.SelectCommandWithAttack();
                break;
            case CommandType::Pass:
                action.unitEffect.result = ActionResultType::Pass;
                action.clearTargets();
                battle.conditional.AddSpMatch(unit, COND_TIMING_CONDITIONS_PASS);
                // Leaves the function, not just the switch: nothing is resolved and the closing
                // event is not sent.
                return;
            case CommandType::Skill:
                if (!unit || !skill) break;
                if (!battle.data.IsSpSkill()) unit->SkillCostCalc(*skill, true);
                returnMP(*unit, *skill);
                unit->IncSkillUseCount(skill->id);
                battle.mission.SelectCommandWithSkill(*skill);
                break;
            case CommandType::ItemUse:
                battle.model.UsedItem(action.command.ItemID);
                battle.mission.UseItem(action.command.ItemID);
                break;
            default:
                break;
        }
    }
    // Stands before the loop so that the targets share one roll.
    if (skill) PreSet(action, *skill);
    for (Effect& target : action.targets()) {
        if (action.command.IsAttack() && unit) resolveAttack(action, target);
        if (skill) resolveSkill(action, target, *skill);
    }
    // The match needs as many targets as the skill's maximum of hits and no bad result among them:
    // with hit_max 4, three targets are not enough.
    if (action.command.IsSkill() && skill && skill->active->IsDamage() && skill->active->IsTargetRandom() &&
        skill->active->hit_max == action.targets().size() && !action.isAnySetResult(ActionResultType::BadMask))
        battle.conditional.AddSpMatch(unit, COND_TIMING_CONDITIONS_HIT_MAXIMUM);
    battle.events.Trigger(EventAnalyzeShow{false, nullptr});
}

void CalcBeforeAction(Action& action, ModelDevil& unit) {
    // The unit is both the one that acts and the target.
    action.unitEffect.unit = &unit;
    action.setTarget(&unit);
    action.battle().events.Trigger(EventAnalyzeShow{false, nullptr});
}

void calcConditionEffect(Effect& effect, ModelSummoner& opposing) {
    const ModelDevil& unit = *effect.unit;
    const auto hurt = [&](Status status, float percent) {
        // A share of the maximum HP, not of what is left, recorded as a negative amount.
        const int damage = truncate(float(unit.HPMax()) * (percent / 100));
        effect.addCondition({ConditionChange::Action_Damage, {status}, -damage});
    };
    if (unit.has(Status::Poison)) {
        const float poison = unit.battle().consts.poison_dmg;
        const float up = SkillSummoner::sum(opposing, SUMMONER_SKILL_TYPE_POISON_DAMAGE_UP);
        // The bonus raises the rate itself: a poison_dmg of 20 with 25 up makes 25 percent, so 200
        // maximum HP lose 50.
        hurt(Status::Poison, poison + poison * (up / 100));
    }
    // Bind does no damage of its own; only a skill of the opposing summoner gives it a rate.
    if (unit.has(Status::Bind))
        if (const float percent = SkillSummoner::sum(opposing, SUMMONER_SKILL_TYPE_BIND_DAMAGE_UP); percent > 0)
            hurt(Status::Bind, percent);
}

void calcRepeling(Action& action, const Effect& target) {
    Effect& attacker = action.unitEffect;
    const ModelDevil& unit = *attacker.unit;
    const ModelDevil& repeller = *target.unit;
    const Skill* skill = action.command.usedSkill();
    // A skill comes back with the repeller as attacker, so the repeller's piercing counts. A plain
    // attack is tested with the unit on both sides, so its own piercing counts.
    const Reaction reaction =
        skill ? checkResistance(&repeller, skill->active->category, skill->active->attr, skill->active->IsDamage(),
                                false, unit)
              : checkResistance(&unit, SKILL_CATEGORY_PHYSICAL, unit.skills().attackAttr, true, false, unit);
    attacker.result = reaction.result;
    UsedStatuses used;
    used.add(reaction.usedBarrier);
    if (reaction.result == ActionResultType::Drain) {
        // Takes the size of the change recorded for the repelling target, so calcAction must have
        // filled that effect before.
        attacker.hp += std::abs(target.hp);
    } else if (IsResultValid(reaction.result)) {
        attacker.result |= ActionResultType::Damage;
        useCharge(unit, isMagic(skill), used);
        const float damage = calcDamage({.attacker = unit,
                                         .defender = isMagic(skill) ? repeller : unit,
                                         .skill = skill,
                                         .power = powerOf(skill),
                                         .resistance = reaction.result,
                                         .result = attacker.result,
                                         .isMagic = isMagic(skill),
                                         .repeller = &repeller});
        used.removeFrom(attacker);
        DamageAfter(attacker, attacker, reaction.result);
        attacker.hp += truncate(damage);
    }
    // A shield of the unit's own answers with Repel and ends here. This function does not send the
    // hit back a second time.
    if (reaction.result == ActionResultType::Repel) used.removeFrom(attacker);
}

void calcCounter(Action& action, Effect& target) {
    Effect& attacker = action.unitEffect;
    const ModelDevil& counterer = *target.unit;
    // Only the counter to a plain attack carries the counterer's own attribute; after any other
    // command it is Phy.
    const int attr = action.command.IsAttack() ? counterer.skills().attackAttr : Game::Attribute::Phy;
    const Reaction reaction = checkResistance(&counterer, SKILL_CATEGORY_PHYSICAL, attr, true, false, *attacker.unit);
    attacker.result = reaction.result;
    if (IsResultValid(reaction.result)) attacker.result |= ActionResultType::Damage;
    // Drain is let through, since calcDamage then returns a gain. The counterer's charge is not
    // marked as used.
    if (reaction.result != ActionResultType::Repel && reaction.result != ActionResultType::Void) {
        const float damage = calcDamage({.attacker = counterer,
                                         .defender = *attacker.unit,
                                         .power = target.getCounterPower(),
                                         .resistance = reaction.result,
                                         .result = attacker.result,
                                         .isCounter = true});
        DamageAfter(target, attacker, reaction.result);
        attacker.hp += truncate(damage);
    }
    if (reaction.usedBarrier != Status::None)
        attacker.addCondition({ConditionChange::Action_Remove, {reaction.usedBarrier}});
}

}  // namespace Ashgrove::Scenes::Battle::ActionEffect

namespace Ashgrove::Scenes::Battle::DevilCalc {

using Utility::Number::truncate;

int Ridea(const ModelDevil& unit) {
    // Curse is applied last, to the truncated heal: 400 maximum HP at a rate of 25 give 100, and a
    // cursed unit with a curse_decrease_rate of 50 gets 50.
    return Curse(truncate(float(unit.HPMax()) * (unit.battle().consts.redia_heal_rate / 100)), unit);
}

int Curse(int value, const ModelDevil& unit) {
    if (!unit.has(Status::Curse)) return value;
    // The rate is the percentage that remains, not what is taken off: at 25, a value of 100
    // becomes 25.
    return truncate(float(value) * (unit.battle().consts.curse_decrease_rate / 100));
}

}  // namespace Ashgrove::Scenes::Battle::DevilCalc

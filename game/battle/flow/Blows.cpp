/*
 * Carries out a resolved action as a coroutine that stops twice for each blow: in comes, when only
 * its kind is known, and in hand, when its effect has been applied. coming and next drive it from
 * outside and share coming_ and current_ with it. The order is hits, drain, repels, counters,
 * ailments and the skill's own cost in HP. What lies between two blows, such as the event for
 * status changes, runs when the next one is asked for, so a caller has to go on until nothing
 * comes.
 */
#include "game/battle/flow/Blows.h"

#include "game/battle/rules/ActionEffect.h"
#include "game/battle/rules/GameManager.h"
#include "game/battle/rules/texts.h"

namespace Ashgrove::Scenes::Battle {

using engine::Routine;

std::optional<Blow::Kind> Blows::coming() {
    // Asking twice doesn't advance twice, as the kind stays until next takes it.
    if (!coming_) running_.next();
    return coming_;
}

std::optional<Blow> Blows::next() {
    if (!coming()) return {};
    coming_.reset();
    // Runs from comes to hand, which fills current_. Every comes therefore needs exactly one hand
    // after it, with no other stop between, or an old blow would be returned.
    running_.next();
    return current_;
}

std::suspend_always Blows::comes(Blow::Kind kind) {
    coming_ = kind;
    return {};
}

std::suspend_always Blows::hand(const Blow& blow) {
    // What the action still gave to a unit that fell is lost.
    if (blow.effect.isDead()) blow.effect.unit->ClearAllCondition();
    // A Blow holds a reference and can't be assigned, so it is built anew. The effect behind it is
    // reused by later blows and must be read before going on.
    current_.emplace(blow);
    return {};
}

Routine Blows::run() {
    ModelDevil* unit = action_.Unit();
    const Skill* skill = action_.command.usedSkill();
    if (skill || action_.command.IsAttack()) {
        co_await hits();
        if (unit) action_.unitEffect.ShowDmgPopupInfo();
        // An assisting unit is done after its hits: no repels, status event, counters, ailments or
        // cost.
        if (unit && unit->IsAssist) co_return;
        if (unit) co_await repels();
        if (const auto changes = statusChanges(action_); !changes.empty())
            battle_.events.Trigger(EventBattleInfo{changes});
        if (unit) co_await counters();
    }
    // An action without skill or attack comes straight here, so a unit still suffers its ailments
    // then.
    if (!unit || unit->IsDead()) co_return;
    co_await ailments();
    const int cost = skill ? unit->getHPByPercent(skill->active->SelfDamagePer()) : 0;
    // The ailments may just have felled the unit, which then pays nothing.
    if (cost == 0 || unit->IsDead()) co_return;
    co_await comes(Blow::SelfDamage);
    action_.unitEffect.result = ActionResultType::Damage;
    action_.unitEffect.hp = -cost;
    // The effect still carries values from earlier steps, so each one is overwritten before it is
    // applied.
    action_.unitEffect.mp = 0;
    action_.setResultUnit();
    co_await hand({Blow::SelfDamage, action_.unitEffect});
}

Routine Blows::hits() {
    Action::Effect& own = action_.unitEffect;
    const bool isRepelled = action_.isAnySetResult(ActionResultType::Repel);
    const auto targets = action_.targets();
    for (int i = 0; i < int(targets.size()); ++i) {
        co_await comes(Blow::Hit);
        // Taken before the result is applied: dead before and alive after means revived.
        const bool wasDead = targets[i].isDead();
        action_.setLastTargetFlag(i);
        action_.setResultTarget(i);
        learn(*targets[i].unit);
        co_await hand({Blow::Hit, targets[i], i, wasDead && !targets[i].isDead()});
    }
    if (!own.unit || own.unit->IsAssist) co_return;
    const Skill* skill = action_.command.usedSkill();
    // A single hit that is thrown back falls on who acted with all that was charged for it.
    if (isRepelled && (!skill || skill->active->IsTargetSingle())) co_return;
    // Who is hit by its own skill drains nothing with it.
    if (isRepelled) own.hp = own.mp = 0;
    const bool drains = skill && skill->active->IsDrain() && !isRepelled;
    if (drains) co_await comes(Blow::Drain);
    // Without a drain this result is applied too, but no blow is handed out for it.
    action_.setResultUnit();
    if (drains) co_await hand({Blow::Drain, own});
}

Routine Blows::repels() {
    Action::Effect& own = action_.unitEffect;
    const auto targets = action_.targets();
    for (int i = 0; i < int(targets.size()); ++i) {
        if (!targets[i].isSetResult(ActionResultType::Repel)) continue;
        co_await comes(Blow::Repel);
        action_.setRepeling(i);
        action_.setResultUnit();
        // Read after setRepeling, so that with two repelled hits only the second is the last.
        own.isLast = !action_.isAnySetResult(ActionResultType::Repel);
        learn(*own.unit);
        co_await hand({Blow::Repel, own, i});
    }
}

Routine Blows::counters() {
    Action::Effect& own = action_.unitEffect;
    const Skill* skill = action_.command.usedSkill();
    // Only a plain attack, or a skill against enemies with a physical part, can be countered.
    if (skill && !(skill->active->IsTargetEnemy() && skill->active->attr & Game::Attribute::Phy)) co_return;
    const auto targets = action_.targets();
    // Counters stop as soon as one has felled who acted.
    for (int i = 0; i < int(targets.size()) && !own.isDead(); ++i) {
        if (!targets[i].tryCounter()) continue;
        co_await comes(Blow::Counter);
        action_.setCounter(i);
        action_.setResultUnit();
        action_.setResultTarget(i);
        own.isLast = true;
        learn(*own.unit, true);
        co_await hand({Blow::Counter, own, i});
    }
}

Routine Blows::ailments() {
    Action::Effect& own = action_.unitEffect;
    if (battle_.data.IsSPSkillSummoner) co_return;
    ActionEffect::calcConditionEffect(own, battle_.model.GetOppGroup(*own.unit).Summoner);
    for (const auto& change : own.conditions()) {
        // Checked for each ailment, so a unit felled by the first doesn't suffer the second.
        if (change.kind != Action::ConditionChange::Action_Damage || own.isDead()) continue;
        co_await comes(Blow::Ailment);
        battle_.data.SetDamageMax(*own.unit, change.damage);
        own.unit->incHP(change.damage);
        own.result = ActionResultType::Damage;
        own.hp = change.damage;
        co_await hand({Blow::Ailment, own});
    }
}

void Blows::learn(ModelDevil& unit, bool isCounter) {
    if (!unit.Resist.Analyze()) return;
    unit.Resist.UpdateAnalyze(isCounter ? int(Game::Attribute::Phy) : learnedFrom(unit));
    const Skill* skill = action_.command.usedSkill();
    // Tied to the first target, so a skill that hits several shows the text once.
    if (!isCounter && skill && skill->active->IsAnalyzeAllOpen() && &unit == action_.targets().front().unit)
        action_.targets().front().DmgPopupInfoList.push_back({"battle_analyze_all_open"});
}

int Blows::learnedFrom(const ModelDevil& unit) const {
    const Skill* skill = action_.command.usedSkill();
    if (!skill) return action_.Unit() ? action_.Unit()->skills().attackAttr : int(Game::Attribute::Phy);
    if (skill->active->IsAnalyzeAllOpen()) return Game::Attribute::Resistible;
    if (!skill->active->IsAnalyzeOneOpen()) return skill->active->attr;
    std::vector<int> unknown;
    // Attributes are single bits: if 1 and 4 are known, the mask is 5 and 2 is still a candidate.
    // One candidate is drawn by chance, and 0 is returned if none is left.
    for (int attribute = 1; attribute < Game::Attribute::All; attribute <<= 1)
        if (!(unit.Resist.AnalyzeAttr() & attribute)) unknown.push_back(attribute);
    return unknown.empty() ? 0 : unknown[size_t(battle_.chance.range(0, int(unknown.size())))];
}

}  // namespace Ashgrove::Scenes::Battle

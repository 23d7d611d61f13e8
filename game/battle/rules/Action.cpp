/*
 * Holds the outcome of a command and carries it over to the units. After reset, the targets are
 * added one Effect per hit, the rules fill these in, and setResultUnit and setResultTarget change
 * HP, MP, buffs and statuses. NextSkill then puts a following skill aside in chain_, from where
 * NextChainSkillReset brings it back. The effects are reused from command to command, so each is
 * reset before it serves again.
 */
#include "game/battle/rules/Action.h"

#include <algorithm>

#include "game/battle/rules/ActionEffect.h"
#include "game/battle/rules/GameManager.h"
#include "game/http/define/Game.h"

namespace Ashgrove::Scenes::Battle {

using namespace Server::Define::Game;

void Action::Command::SetAttack(const ModelDevil& unit) {
    Type = CommandType::Attack;
    Attr = unit.skills().attackAttr;
}

// Both entries are replaced, so a null skill also removes the follower. Type and part stay as they
// are and have to fit already.
void Action::Command::SetSkill(GameManager& battle, const Skill* skill) {
    SkillList = {skill, skill ? battle.master.GetChainSkill(*skill) : nullptr};
}

void Action::Effect::reset() {
    // Has to come before resultRecord is zeroed, because it moves the old result into that record.
    clearEffects();
    unit = nullptr;
    resultRecord = 0;
    numConditions_ = 0;
    counter_ = nullptr;
    IsSummonerSkill = false;
    isLast = InfoSkillWorked = true;
    DmgPopupInfoList.clear();
}

void Action::Effect::clearEffects() {
    // The record gathers bits: with a result of Damage | Weak (10) and a record of Repel (64), the
    // record becomes 74 and the result 0. Conditions are not cleared here.
    resultRecord |= std::exchange(result, 0);
    hp = 0;
    mp = 0;
    buff = {};
}

void Action::Effect::addCondition(const ConditionChange& change) {
    const auto known = conditions();
    const auto same = [&](const ConditionChange& other) { return other.condition.type == change.condition.type; };
    // A second change of the same status is dropped even if its kind differs, so a removal after
    // an addition has no effect. There is room for 16 different statuses.
    if (std::none_of(known.begin(), known.end(), same)) conditions_[numConditions_++] = change;
}

void Action::Effect::applyConditions() {
    for (const ConditionChange& change : conditions()) {
        const Status status = change.condition.type;
        if (change.kind == ConditionChange::Action_Add) unit->Conditions.addUnique(change.condition);
        // Asking has() first means that a pop-up tells only of a status that was really there.
        // Changes of other kinds do nothing here.
        if (change.kind != ConditionChange::Action_Remove || !unit->has(status)) continue;
        unit->Conditions.remove(status);
        if (!isBadCondition(status) && !unit->IsDead())
            DmgPopupInfoList.push_back(StatusRules::changeText(status, false, {unit->Name()}));
    }
}

bool Action::Effect::tryCounter() {
    // Cleared first, so that the power and name of an earlier counter don't last when this hit
    // gets none.
    counter_ = nullptr;
    if (unit->IsDead() || isSetResultRecord(ActionResultType::VoidAll) || unit->has(Status::Bind)) return false;
    // Each skill gets its own roll in the order of the list, and the first success ends the
    // search.
    for (const Skill* skill : unit->skills().counters) {
        if (!unit->battle().random.LE(skill->passive->GetOtherInt(PASSIVE_SKILL_OTHER_COUNTER))) continue;
        counter_ = skill;
        return true;
    }
    return false;
}

float Action::Effect::getCounterPower() const {
    // The value is in percent: 200 gives a power of 2. Without a counter it is 0.
    return counter_ ? counter_->passive->GetOtherValue(PASSIVE_SKILL_OTHER_COUNTER_POWER) / 100 : 0;
}

std::string_view Action::Effect::getCounterSkillName() const { return counter_ ? counter_->name : std::string_view(); }

void Action::Effect::ShowDmgPopupInfo() {
    if (!DmgPopupInfoList.empty()) unit->battle().events.Trigger(EventBattleInfo{DmgPopupInfoList});
    DmgPopupInfoList.clear();
}

// chain_ is left alone, because NextChainSkillReset reads it right after calling this.
void Action::reset() {
    command = {};
    unitEffect.reset();
    clearTargets();
    pressturnConsumeResult = {};
    oppositeGroup = nullptr;
    randomBuff = {};
}

void Action::addTarget(ModelDevil* unit) {
    // Null and hits beyond MaxEffects are ignored silently. The same unit may be added repeatedly,
    // once for each hit.
    if (!unit || numTargets_ == MaxEffects) return;
    Effect& effect = targetEffects_[numTargets_++];
    effect.reset();
    effect.unit = unit;
}

void Action::setTarget(ModelDevil* unit) {
    clearTargets();
    addTarget(unit);
}

// Before a unit is set, the side whose turn it is decides.
bool Action::IsPlayer() const { return Unit() ? Unit()->IsPlayer() : battle_.IsPlayerTurn(); }

bool Action::isAnySetResult(int flags) const {
    const auto effects = targets();
    return std::any_of(effects.begin(), effects.end(), [flags](const Effect& e) { return e.isSetResult(flags); });
}

void Action::setResultUnit() {
    ModelDevil* unit = Unit();
    if (!unit) return;
    if (unitEffect.hp != 0) {
        battle_.data.SetDamageMax(*unit, unitEffect.hp);
        unit->incHP(unitEffect.hp);
    }
    if (unitEffect.mp != 0) unit->incMP(unitEffect.mp);
    unitEffect.applyConditions();
    unitEffect.resultRecord |= unitEffect.result;
}

void Action::setResultTarget(int targetIndex) {
    Effect& effect = targetEffects_[targetIndex];
    // Never null within numTargets_, as addTarget takes no null.
    ModelDevil& unit = *effect.unit;
    const Skill* skill = command.skill();
    if (effect.isSetResult(ActionResultType::Buff) && skill && skill->active->buff)
        for (const Stat stat : {Atk, Vit, Agi})
            if (effect.buff[stat] != 0) unit.buff[stat].inc(effect.buff[stat], skill->active->buff->turn, IsPlayer());

    // Who is revived joins in with the buffs of the side.
    if (effect.isSetResult(ActionResultType::Restore) && unit.IsDead()) unit.buff = unit.Group().getBuffInfo();
    if (effect.isSetResult(ActionResultType::Damage | ActionResultType::Restore)) {
        battle_.data.SetDamageMax(unit, effect.hp);
        // Up to here a revived unit still counts as dead, which the step with the side's buffs
        // relies on. The defeat below is looked for only after the change.
        unit.incHP(effect.hp);
        if (unit.IsDead()) battle_.conditional.AddSpMatch(Unit(), COND_TIMING_CONDITIONS_DEFEAT);
    } else if (effect.isSetResult(ActionResultType::Drain)) {
        // A drained hit heals its target by its size: an hp of -120 gives back 120. Damage or
        // Restore in the same result goes first and rules this out.
        unit.incHP(std::abs(effect.hp));
    }
    if (effect.mp != 0) unit.incMP(effect.mp);
    effect.applyConditions();
}

void Action::setResultTargets() {
    for (int i = 0; i < numTargets_; ++i) setResultTarget(i);
}

void Action::setLastTargetFlag(int current) {
    const auto later = targets().subspan(size_t(current) + 1);
    // With hits on A, B, A, the first is not the last one for A, while the second and third are
    // the last for their units. Units are compared by Uniq.
    const int64_t uniq = targetEffects_[current].unit->Uniq();
    targetEffects_[current].isLast =
        std::none_of(later.begin(), later.end(), [uniq](const Effect& e) { return e.unit->Uniq() == uniq; });
}

void Action::setRepeling(int targetIndex) {
    // Who acted starts from an empty effect, while the target's is cleared only once calcRepeling
    // has had it. The Repel bit lives on in resultRecord, where NextSkill finds it.
    unitEffect.clearEffects();
    ActionEffect::calcRepeling(*this, targetEffects_[targetIndex]);
    targetEffects_[targetIndex].clearEffects();
}

void Action::setCounter(int targetIndex) {
    unitEffect.clearEffects();
    ActionEffect::calcCounter(*this, targetEffects_[targetIndex]);
    targetEffects_[targetIndex].clearEffects();
}

bool Action::NextSkill() {
    // Emptied first, so each return of false below also ends an earlier chain.
    chain_ = {};
    // Looks at the record as well, since setRepeling has already cleared the result. One target
    // that avoided the hit is enough to stop the chain.
    const auto avoided = [](const Effect& target) { return target.isSetResultRecord(ActionResultType::BadMask); };
    const auto effects = targets();
    if (!command.skill() || !Unit() || Unit()->IsDead() || std::any_of(effects.begin(), effects.end(), avoided))
        return false;
    // A chain has two parts at most. After part 0 the copy in chain_ moves on to part 1, so its
    // skill() is SkillList[1]; after part 1 nothing follows.
    if (command.part > 0 || !command.SkillList[1]) return false;
    chain_ = {command, Unit(), battle_.phase()};
    ++chain_.command.part;
    return true;
}

// Not in a turn that came later, and not while a conditional skill is played.
bool Action::IsChainSkill() const {
    return chain_.unit && !chain_.unit->IsDead() && chain_.phase == battle_.phase() && !battle_.data.IsSpSkill();
}

// Call only while IsChainSkill holds. The targets are gone afterwards and have to be added again.
void Action::NextChainSkillReset() {
    reset();
    command = chain_.command;
    unitEffect.unit = chain_.unit;
}

bool Action::IsBossFollowDie() const {
    const auto effects = targets();
    const auto fell = [](const Effect& effect) { return effect.isDead() && effect.unit->IsBossFollow(); };
    // Who acts counts too, as a hit thrown back or a counter can bring it down.
    return fell(unitEffect) || std::any_of(effects.begin(), effects.end(), fell);
}

std::vector<ModelDevil*> Action::getDeadBoss() const {
    std::vector<ModelDevil*> bosses;
    const auto add = [&](const Effect& effect) {
        if (effect.isDead() && effect.unit->IsBoss()) bosses.push_back(effect.unit);
    };
    add(unitEffect);
    // A fallen boss is listed once for each of its effects, so three hits on it give three
    // entries.
    for (const Effect& effect : targets()) add(effect);
    return bosses;
}

}  // namespace Ashgrove::Scenes::Battle

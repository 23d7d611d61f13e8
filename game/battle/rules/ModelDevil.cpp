/*
 * Runs the life of one unit on a copy of the server's record: HP and MP, what skills cost it, and
 * how it falls and returns. Damage, healing, HP costs and rebirth go through incHP, which asks
 * comesBack whether a fallen unit is saved and calls fall when it isn't. Maximum HP is kept at 1
 * or more, and HP and MP between 0 and their maximum. Passives from the unit's skills shape its
 * MP, costs and recovery.
 */
#include "game/battle/rules/ModelDevil.h"

#include <algorithm>
#include <cmath>

#include "game/battle/rules/GameManager.h"
#include "game/battle/rules/SkillSummoner.h"
#include "game/http/define/Game.h"

namespace Ashgrove::Scenes::Battle {

using namespace Server::Define::Game;
using Utility::Number::truncate;
using Utility::Number::upbyRatio;

ModelDevil::ModelDevil(ModelGroup& group, int index, const Http::Battle::SCDevil& devil, Game::Devil::Analyze* analyze)
    : ModelDevil(group, index, devil, analyze, nullptr) {}
ModelDevil::ModelDevil(ModelGroup& group, int index, const Http::Battle::SCDevilEnemy& devil,
                       Game::Devil::Analyze* analyze)
    : ModelDevil(group, index, devil, analyze, &devil) {}

ModelDevil::ModelDevil(ModelGroup& group, int index, const Http::Battle::SCDevil& devil, Game::Devil::Analyze* analyze,
                       const Http::Battle::SCDevilEnemy* enemy)
    : IsTutorial(group.battle().model.IsTutorial()),
      IsMPNoCost(enemy != nullptr),
      group_(&group),
      index_(index),
      isEnemy_(enemy != nullptr) {
    // An enemy's record is copied whole; for others only the common part is assigned, and the
    // enemy's own fields keep their defaults.
    if (enemy)
        data_ = *enemy;
    else
        static_cast<Http::Battle::SCDevil&>(data_) = devil;
    // From here on each step needs the ones before: skills_ reads kind_, and Resist reads skills_.
    // The floor of 1 keeps ratios to the maximum from dividing by zero.
    data_.hpmx = std::max(data_.hpmx, 1);
    entryHP_ = data_.hp;
    kind_ = &battle().master.findDevil(data_.id);
    skills_ = std::make_shared<const UnitSkills>(battle(), data_, *kind_);
    Resist = Resistances(data_, *skills_, analyze, isEnemy_ && battle().model.IsPVP());
    // data_ holds MP with the passive's bonus already in it, so a raw MP value from outside has to
    // go through SetInitMP to match.
    data_.mpmx = upbyRatio(data_.mpmx, skills_->mpUp);
    data_.mp = upbyRatio(data_.mp, skills_->mpUp);
}

GameManager& ModelDevil::battle() const { return group_->battle(); }

// Any type but the normal one, so a gate keeper is a boss here as well.
bool ModelDevil::IsBoss() const { return data_.enemy_type != ENEMY_TYPE_NORMAL; }
bool ModelDevil::IsBossFollow() const { return IsBoss() && !IsBossAlone(); }
bool ModelDevil::IsBossAlone() const { return data_.enemy_type == ENEMY_TYPE_BOSS_ALONE; }
bool ModelDevil::IsGateKeeper() const { return data_.enemy_type == ENEMY_TYPE_GATE_KEEPER; }

int ModelDevil::getHPByPercent(int percent) const {
    return int(std::nearbyint(float(percent) * 0.01f * float(HPMax())));
}
int ModelDevil::getMPByPercent(int percent) const {
    return int(std::nearbyint(float(percent) * 0.01f * float(MPMax())));
}

bool ModelDevil::incHP(int64_t value, bool force) {
    const int before = HP();
    // The sum is made in 64 bits, so huge damage can't overflow before the clamp: 30 HP less 50
    // gives 0.
    data_.hp = int(std::clamp<int64_t>(before + value, 0, HPMax()));
    // comesBack may write HP again, which is why the lines below ask IsDead anew. A saved unit
    // neither falls nor gets a defeat type, and a blow on one already dead isn't a second fall.
    const bool revived = IsDead() && comesBack(force);
    if (before > 0 && IsDead()) fall();
    // KILL only fills an empty type, so another way of defeat set earlier stays. Coming back to
    // life likewise takes back only KILL.
    if (IsDead() && DefeatType == ENEMY_DEFEAT_TYPE_NONE) DefeatType = ENEMY_DEFEAT_TYPE_KILL;
    if (!IsDead() && DefeatType == ENEMY_DEFEAT_TYPE_KILL) DefeatType = ENEMY_DEFEAT_TYPE_NONE;
    return revived;
}

// Tries the unit's own condition first, then the summoner, who helps only when this death leaves
// the whole side dead. Force skips just the first. If neither helps, the death stands and buffs
// and most conditions go.
bool ModelDevil::comesBack(bool force) {
    if (const Condition* escape = force ? nullptr : Conditions.find(Status::EscapeFromDeath)) {
        // The line is put together before the removal because escape points into Conditions.
        // Removing it makes the rescue work once, until Init grants it again.
        const Text line{"battle_info_clench", {Name()}, escape->name};
        data_.hp = std::min<int>(escape->value, HPMax());
        Conditions.remove(Status::EscapeFromDeath);
        battle().Info(line);
        return true;
    }
    if (group_->isAllDead())
        if (const int hp = SkillSummoner::AutoResurrection(group_->Summoner); hp > 0) {
            data_.hp = std::min(hp, HPMax());
            return true;
        }
    Conditions.clearExceptOthers();
    buff = {};
    return false;
}

void ModelDevil::fall() {
    Log.ClearWithLimit();
    if (OnDeadListener) OnDeadListener();
    battle().data.GetData(*this).AddDead(Uniq(), data_.lv);
    // The event comes with the first death only, until Reborn resets the flag. The listener, the
    // battle data and the mission hear of every fall, also after a revival.
    if (!std::exchange(isDeadOnce_, true)) battle().events.Trigger(EventDevilDead{*this});
    if (IsPlayer()) battle().mission.Dead();
}

void ModelDevil::incMP(int value) {
    // Enemies with free MP lose none but can still gain some.
    if (IsEnemy() && IsMPNoCost) value = std::max(value, 0);
    data_.mp = int(std::clamp<int64_t>(int64_t(MP()) + value, 0, MPMax()));
}

void ModelDevil::SetInitMP(int value) { data_.mp = upbyRatio(value, skills_->mpUp); }

// Granting the escapes after the clearing renews the rescue from death for each wave. HP and MP
// carry over.
void ModelDevil::Init() {
    Conditions.clear();
    DefeatType = ENEMY_DEFEAT_TYPE_NONE;
    for (const Condition& escape : skills_->escapes) Conditions.add(escape);
    Auto.Refresh();
}

// The new maximum must be set before incHP, which clamps to it; adding the whole maximum then
// fills the unit up from any HP. It may die for the first time again, and its limited skills are
// fresh.
void ModelDevil::Reborn(int lv, const Http::Battle::SCLvStatus& status) {
    data_.lv = lv;
    data_.rarity = status.rarity;
    data_.hpmx = std::max(status.hp, 1);
    data_.str = status.str, data_.mag = status.mag, data_.vit = status.vit, data_.agi = status.agi;
    data_.luk = status.luk;
    data_.patk = status.patk, data_.pdef = status.pdef, data_.matk = status.matk, data_.mdef = status.mdef;
    isDeadOnce_ = false;
    ClearAllCondition();
    incHP(HPMax());
    incMP(MPMax());
    InitSkillUseCount();
}

ModelDevil::Restored ModelDevil::procAutoRestore() {
    if (IsDead()) return {};
    // HP is a percentage of the maximum, cut to a whole number, while MP is a fixed amount: 5
    // percent of 450 HP gives 22.
    const Restored restored{truncate(float(skills_->autoHP) / 100 * float(HPMax())), skills_->autoMP};
    incHP(restored.hp);
    incMP(restored.mp);
    return restored;
}

void ModelDevil::ClearAllCondition() {
    buff = {};
    Conditions.clear();
}

int ModelDevil::buffed(int value, Stat stat) const {
    const auto& consts = battle().consts;
    const int stage = buff[stat].stage;
    const float ratio = stat == Atk   ? consts.getBufDebufAtkRatio(stage)
                        : stat == Vit ? consts.getBufDebufDefRatio(stage)
                                      : consts.getBufDebufAgiRatio(stage);
    return truncate(float(value) * ratio);
}

// The passive saves a fixed amount of MP, after any percentage is worked out, and never of HP. At
// 200 maximum MP, a cost of 10 percent and a saving of 5 come to 15.
int ModelDevil::GetSkillTotalCost(const Skill& skill) const {
    if (!skill.active) return 0;
    const int cost = skill.active->cost;
    switch (skill.active->cost_type) {
        case SKILL_COST_TYPE_MP:
            return std::max(cost - skills_->mpCostDec, 0);
        case SKILL_COST_TYPE_HP:
            return cost;
        case SKILL_COST_TYPE_MP_PERCENT:
            return std::max(getMPByPercent(cost) - skills_->mpCostDec, 0);
        case SKILL_COST_TYPE_HP_PERCENT:
            return getHPByPercent(cost);
    }
    return 0;
}

// MP may be spent to the last point, but HP must stay above 0: with 100 left, a cost of 100 MP
// passes and one of 100 HP doesn't. Free MP isn't considered, so an enemy must still hold the
// amount.
bool ModelDevil::hasEnoughCost(const Skill& skill, bool isSelfDamage) const {
    if (!skill.active) return true;
    const int cost = GetSkillTotalCost(skill);
    switch (skill.active->cost_type) {
        case SKILL_COST_TYPE_MP:
        case SKILL_COST_TYPE_MP_PERCENT:
            return cost <= MP();
        case SKILL_COST_TYPE_HP:
        case SKILL_COST_TYPE_HP_PERCENT:
            return cost + (isSelfDamage ? getHPByPercent(skill.active->SelfDamagePer()) : 0) < HP();
    }
    return false;
}

void ModelDevil::SkillCostCalc(const Skill& skill, bool asksSummoner) {
    switch (skill.active ? skill.active->cost_type : SKILL_COST_TYPE_NONE) {
        case SKILL_COST_TYPE_MP:
        case SKILL_COST_TYPE_MP_PERCENT:
            // The summoner is rolled for only when asked, and a success leaves MP untouched.
            if (!asksSummoner || !SkillSummoner::roll(group_->Summoner, SUMMONER_SKILL_TYPE_SKILL_USE_NO_MP))
                incMP(-GetSkillTotalCost(skill));
            break;
        case SKILL_COST_TYPE_HP:
        case SKILL_COST_TYPE_HP_PERCENT:
            incHP(-GetSkillTotalCost(skill));
            break;
    }
}

int ModelDevil::GetSkillUseCount(int skillId) const {
    for (const auto& [id, count] : useCounts_)
        if (id == skillId) return count;
    return 0;
}

void ModelDevil::IncSkillUseCount(int skillId) {
    for (auto& [id, count] : useCounts_)
        if (id == skillId) return void(++count);
    useCounts_.emplace_back(skillId, 1);
}

// A limit of 0 means none; with a limit of 3 the skill is over it after the third use.
bool ModelDevil::isOverUseLimit(const Skill& skill) const {
    const int limit = skill.active ? skill.active->use_limit_count : 0;
    return limit != 0 && GetSkillUseCount(skill.id) >= limit;
}

}  // namespace Ashgrove::Scenes::Battle

#include "game/battle/rules/ModelDevil.h"

#include <algorithm>
#include <cmath>

#include "game/battle/rules/GameManager.h"
#include "game/battle/rules/SkillSummoner.h"
#include "game/server/define/Game.h"

namespace Ashgrove::Scenes::Battle {

using namespace Server::Define::Game;
using Utility::Number::truncate;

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
      isEnemy_(enemy != nullptr),
      analyze_(analyze) {
    if (enemy)
        data_ = *enemy;
    else
        static_cast<Http::Battle::SCDevil&>(data_) = devil;
    data_.hpmx = std::max(data_.hpmx, 1);
    entryHP_ = data_.hp;
    kind_ = &battle().master.findDevil(data_.id);
    skills_ = std::make_shared<const UnitSkills>(battle(), data_, *kind_);

    kindMasks_ = {data_.wk, data_.st, data_.av, data_.rp, data_.dr};
    masks_ = kindMasks_;
    resistByPassives(masks_, *skills_);
    if (isEnemy_ && battle().model.IsPVP())
        for (int attr = 1; attr <= 512; attr <<= 1)
            if ((AnalyzeAttr() & attr) && GetResist(attr) != GetOrgResist(attr)) fakeAlz_ |= attr;

    data_.mpmx = upbyRatio(data_.mpmx, skills_->mpUp);
    data_.mp = upbyRatio(data_.mp, skills_->mpUp);
}

GameManager& ModelDevil::battle() const { return group_->battle(); }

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

int ModelDevil::upbyRatio(int value, int percent) {
    return value + truncate(float(value) * 0.01f * float(std::max(percent, 0)));
}

bool ModelDevil::incHP(int64_t value, bool force) {
    const int before = HP();
    data_.hp = int(std::clamp<int64_t>(before + value, 0, HPMax()));
    const bool revived = IsDead() && comesBack(force);
    if (before > 0 && IsDead()) fall();
    if (IsDead() && DefeatType == ENEMY_DEFEAT_TYPE_NONE) DefeatType = ENEMY_DEFEAT_TYPE_KILL;
    if (!IsDead() && DefeatType == ENEMY_DEFEAT_TYPE_KILL) DefeatType = ENEMY_DEFEAT_TYPE_NONE;
    return revived;
}

bool ModelDevil::comesBack(bool force) {
    if (const Condition* escape = force ? nullptr : Conditions.find(Status::EscapeFromDeath)) {
        const Text line{"battle_info_clench", {Name()}, escape->name};
        data_.hp = std::min<int>(escape->value, HPMax());
        Conditions.remove(Status::EscapeFromDeath);
        battle().Info(line);
        return true;
    }
    if (group_->isAllDead())
        if (const int hp = SkillSummoner::AutoResurrection(group_->Summoner)) {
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
    if (!std::exchange(isDeadOnce_, true)) battle().events.Trigger(EventDevilDead{*this});
    if (IsPlayer()) battle().mission.Dead();
}

void ModelDevil::incMP(int value) {
    if (IsEnemy() && IsMPNoCost) value = std::max(value, 0);
    data_.mp = int(std::clamp<int64_t>(int64_t(MP()) + value, 0, MPMax()));
}

void ModelDevil::SetInitMP(int value) { data_.mp = upbyRatio(value, skills_->mpUp); }

void ModelDevil::Init() {
    Conditions.clear();
    DefeatType = ENEMY_DEFEAT_TYPE_NONE;
    for (const Condition& escape : skills_->escapes) Conditions.add(escape);
    Auto.Refresh();
}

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

bool ModelDevil::isOverUseLimit(const Skill& skill) const {
    const int limit = skill.active ? skill.active->use_limit_count : 0;
    return limit != 0 && GetSkillUseCount(skill.id) >= limit;
}

std::optional<int> ModelDevil::levelParam(const Skill* skill, int affect) const {
    const auto* effect = skill && skill->active ? skill->active->skl_lv.get() : nullptr;
    if (!effect || effect->affect_type != affect) return {};
    for (const auto& known : data_.skl)
        if (known.id == skill->id)
            return known.lv < 2 ? std::optional<int>() : effect->init_param1 + (known.lv - 2) * effect->lvup_param1;
    return {};
}

int ModelDevil::getSummationHit(const Skill* skill) const {
    return skills_->hit + levelParam(skill, SKILL_LEVEL_AFFECT_HIT_RATE_UP).value_or(0);
}
int ModelDevil::getSummationBadStatusHit(const Skill* skill) const {
    return skills_->badStatusHit + levelParam(skill, SKILL_LEVEL_AFFECT_BAD_STATUS_ADD_RATE).value_or(0);
}
int ModelDevil::getSummationDamage(const Skill* skill) const {
    return levelParam(skill, SKILL_LEVEL_AFFECT_DAMAGE_UP).value_or(0);
}
int ModelDevil::getSummationRestoration(const Skill* skill) const {
    return skills_->restoration + levelParam(skill, SKILL_LEVEL_AFFECT_HEAL_UP).value_or(0);
}

int ModelDevil::rollMPReturn(const Skill& skill) const {
    const auto chance = levelParam(&skill, SKILL_LEVEL_AFFECT_MP_RETURN);
    return chance && battle().random.LE(*chance) ? skill.active->skl_lv->init_param2 : 0;
}

int ModelDevil::Hit(const ModelDevil& opposite, const Skill* skill, int sumCorrect) const {
    const auto& consts = battle().consts;
    const float ratio = skill && skill->active && skill->active->damage ? skill->active->damage->hit : 1.0f;
    const float curves =
        consts.getHitAgi(AGIBuffered() - opposite.AGIBuffered()) + consts.getHitLuk(data_.luk - opposite.data_.luk);
    const int chance = std::clamp(truncate(float(sumCorrect) + ratio * curves), 0, 100);
    return std::max(chance, truncate(ratio * 100 * consts.calc_physical_hit_min));
}

bool ModelDevil::isHit(const ModelDevil& opposite, const Skill* skill) const {
    if (IsTutorial || battle().tutorial || opposite.hasBadStatus(Status::Bind)) return true;
    return battle().random.LE(Hit(opposite, skill, getSummationHit(skill) - opposite.skills_->avoid));
}

int ModelDevil::Critical(const ModelDevil& opposite, const Skill* skill, float sumCorrect) const {
    const float base = skill && skill->active && skill->active->damage ? float(skill->active->damage->cri) : 0.0f;
    return std::clamp(truncate(base + battle().consts.getCriLuk(data_.luk - opposite.data_.luk) + sumCorrect), 0, 100);
}

int ModelDevil::GetBadStatusProbability(const ModelDevil& target, Status ailment, const Skill* skill,
                                        float rate) const {
    const auto& consts = battle().consts;
    const int type = int(ailment);
    const int resistance = target.data_.*StatusRules::find(ailment)->resist;
    if (truncate(rate) < 1 || target.skills_->immuneBad[type] || resistance >= 100) return 0;
    if (target.has(Status::Infirmity)) return 100;

    const int bonus =
        getSummationBadStatusHit(skill) - target.skills_->badStatusResist - target.skills_->avoidBad[type];
    const int chance = truncate(consts.calc_bad_luck_base * float(data_.luk - target.data_.luk) + rate);
    int percent = std::max(bonus + chance, truncate(consts.calc_bad_min * rate));
    if (resistance > 0) percent = truncate(float(percent) * (float(100 - resistance) / 100));
    return std::clamp(percent, 0, 100);
}

bool ModelDevil::IsBadStatusHit(const ModelDevil& target, Status ailment, const Skill* skill, float rate) const {
    return truncate(rate) >= 1 && battle().random.LE(GetBadStatusProbability(target, ailment, skill, rate));
}

Resistance ModelDevil::resistIn(const Masks& masks, int attr) {
    for (size_t i = 0; i < masks.size(); ++i)
        if (masks[i] & attr) return Resistance(1 << i);
    return Resistance::None;
}

// A later skill counts more than an earlier one; of one skill the resistance counts that protects better.
void ModelDevil::resistByPassives(Masks& masks, const UnitSkills& skills) {
    for (const Skill* skill : skills.passive) {
        Masks granted{};
        for (const auto& entry : skill->passive->resist) {
            if (entry.type < ATTRIBUTE_RESISTANCE_WEAK || entry.type > ATTRIBUTE_RESISTANCE_DRAIN) continue;
            const int place = entry.type - ATTRIBUTE_RESISTANCE_WEAK;
            const int attr = Game::Attribute::toFlag(entry.attr);
            if (std::any_of(granted.begin() + place + 1, granted.end(), [&](int better) { return better & attr; }))
                continue;
            granted[place] |= attr;
            for (int& mask : masks) mask &= ~attr;
        }
        for (size_t i = 0; i < masks.size(); ++i) masks[i] |= granted[i];
    }
}

bool ModelDevil::UpdateAnalyze(int attr) {
    if (!analyze_) return false;
    const bool news = (attr & 0xFFFF & ~analyze_->attr) != 0;
    analyze_->attr |= attr;
    fakeAlz_ &= ~attr;
    return news;
}

void ModelDevil::ClearUnknownInfo() {
    for (Masks* masks : {&masks_, &kindMasks_})
        for (int& mask : *masks) mask &= AnalyzeAttr();
}

}  // namespace Ashgrove::Scenes::Battle

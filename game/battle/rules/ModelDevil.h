#pragma once

#include <functional>
#include <memory>
#include <string_view>
#include <vector>

#include "game/battle/rules/AIMemory.h"
#include "game/battle/rules/Buff.h"
#include "game/battle/rules/ConditionArray.h"
#include "game/battle/rules/Resistances.h"
#include "game/common/numbers/Number.h"

namespace Ashgrove::Scenes::Battle {

// One devil in a battle: of a party, a friend's, or an enemy.
//
// Units live as long as their battle, also those of waves that are over. A copy is there for trying actions out: it
// stands on the same side, but no side lists it.
class ModelDevil {
public:
    ModelDevil(ModelGroup& group, int index, const Http::Battle::SCDevil& devil, Game::Devil::Analyze* analyze);
    ModelDevil(ModelGroup& group, int index, const Http::Battle::SCDevilEnemy& devil, Game::Devil::Analyze* analyze);

    // Who it is
    int ID() const { return data_.id; }
    int64_t Uniq() const { return data_.uniq; }
    int Index() const { return index_; }  // its place on its side
    void setIndex(int index) { index_ = index; }
    ModelGroup& Group() const { return *group_; }
    GameManager& battle() const;
    bool IsEnemy() const { return isEnemy_; }
    bool IsPlayer() const { return !isEnemy_; }
    std::string_view Name() const { return kind_->name; }
    const Http::Devil::SCBD& BaseData() const { return *kind_; }
    // Its values now; the enemy's own are 0 for all others.
    const Http::Battle::SCDevilEnemy& Data() const { return data_; }
    bool IsBoss() const;  // of any sort
    bool IsBossFollow() const;
    bool IsBossAlone() const;
    bool IsGateKeeper() const;

    bool IsHelper = false;    // a friend's, in the player's party
    bool IsAssist = false;    // a friend's that comes for one skill
    bool IsTutorial = false;  // always hits, and never critically
    bool IsMPNoCost = false;  // as enemies are
    int DefeatType = 0;       // ENEMY_DEFEAT_TYPE_...
    std::function<void()> OnDeadListener;

    // Life
    int HP() const { return data_.hp; }
    int HPMax() const { return data_.hpmx; }
    int MP() const { return data_.mp; }
    int MPMax() const { return data_.mpmx; }
    int entryHP() const { return entryHP_; }                          // with which it came into the battle
    int Pressturn() const { return IsHelper ? 1 : data_.pressturn; }  // icons that it brings to its side
    int HPPerdecemmille() const { return Utility::Number::perdecemmille(HP(), HPMax()); }
    // Of its maximum, to the nearest whole number, halves to the even one.
    int getHPByPercent(int percent) const;
    int getMPByPercent(int percent) const;
    bool IsDead() const { return HP() < 1; }
    bool IsDeadOnce() const { return isDeadOnce_; }  // also when it lives again
    bool IsActable() const { return !IsDead() && !has(Status::Bind) && !has(Status::Charm); }
    // Below 0 for damage. A unit that falls may come back at once: true then. Force lets no passive save it.
    bool incHP(int64_t value, bool force = false);
    void incMP(int value);
    void SetInitMP(int value);
    // A new wave begins.
    void Init();
    // A secret dungeon's enemy comes back, stronger.
    void Reborn(int lv, const Http::Battle::SCLvStatus& status);
    // After a wave, by its passives. The HP and MP that they give, whether it had room for them or not.
    struct Restored {
        int hp = 0, mp = 0;
    };
    Restored procAutoRestore();

    // What it carries, and how it takes attributes
    ConditionArray Conditions;
    Buff buff;
    Resistances Resist;
    bool has(Status status) const { return Conditions.hasType(status); }
    // Of a living unit.
    bool hasBadStatus(Status ailment) const { return !IsDead() && has(ailment); }
    void ClearAllCondition();

    // Values that buffs change
    float PhysicalAttackPower() const { return float(buffed(data_.patk, Atk)); }
    float MagicalAttackPower() const { return float(buffed(data_.matk, Atk)); }
    int PhysicalDefensePower() const { return buffed(data_.pdef, Vit); }
    int MagicalDefensePower() const { return buffed(data_.mdef, Vit); }
    int AGIBuffered() const { return buffed(data_.agi, Agi); }

    // Skills
    const UnitSkills& skills() const { return *skills_; }
    int GetSkillTotalCost(const Skill& skill) const;
    // With isSelfDamage the HP that the skill takes from its user count, too.
    bool hasEnoughCost(const Skill& skill, bool isSelfDamage) const;
    // Pays. The side's summoner can save the MP.
    void SkillCostCalc(const Skill& skill, bool asksSummoner = false);
    int GetSkillUseCount(int skillId) const;
    void IncSkillUseCount(int skillId);
    void InitSkillUseCount() { useCounts_.clear(); }
    bool isOverUseLimit(const Skill& skill) const;

    // What computer players remember
    Devil::AutoInfo Auto;
    Devil::LogInfo Log;
    int ActionCountInTurn = 0;

private:
    ModelDevil(ModelGroup& group, int index, const Http::Battle::SCDevil& devil, Game::Devil::Analyze* analyze,
               const Http::Battle::SCDevilEnemy* enemy);

    int buffed(int value, Stat stat) const;
    bool comesBack(bool force);
    void fall();

    ModelGroup* group_;
    int index_;
    bool isEnemy_;
    bool isDeadOnce_ = false;
    Http::Battle::SCDevilEnemy data_;
    int entryHP_;
    const Http::Devil::SCBD* kind_;
    std::shared_ptr<const UnitSkills> skills_;
    std::vector<std::pair<int, int>> useCounts_;  // skill and number
};

}  // namespace Ashgrove::Scenes::Battle

#pragma once

#include <array>
#include <span>
#include <string>
#include <vector>

#include "game/battle/rules/Buff.h"
#include "game/battle/rules/ModelGroup.h"
#include "game/features/devil/Attribute.h"

namespace Ashgrove::Scenes::Battle {

enum class CommandType { None, Attack, Pass, Skill, Change, NotEnough, ItemUse };

// What an action did to a unit, as bits.
namespace ActionResultType {
constexpr int None = 0, Pass = 1, Damage = 2, Critical = 4, Weak = 8, Strong = 16, Void = 32, Repel = 64, Drain = 128,
              Duck = 256,  // the hit missed
    Restore = 512, Buff = 1024, Death = 2048, DrainHP = 4096, DrainMP = 8192, EscapeDeath = 16384, DamageMP = 32768,
              Resurrect = 65536;
constexpr int VoidAll = Void | Repel | Drain;
constexpr int BadMask = VoidAll | Duck;  // the hit did nothing that it was meant to do
}  // namespace ActionResultType

// One command from its choice to its end: who does what to whom, and what comes of it.
//
// The rules write the outcome down here; nothing happens to the units before setResultUnit and setResultTarget, which
// Blows calls as each hit falls. A battle has one action, which is used again for every command.
class Action {
public:
    static constexpr int MaxEffects = 20;

    struct Command {
        CommandType Type = CommandType::None;
        std::string Name;  // for the banner
        int ItemID = 0;
        int Attr = Game::Attribute::Phy;  // of a plain attack

        void SetAttack(const ModelDevil& unit);
        // With the skill that follows it, if any.
        void SetSkill(GameManager& battle, const Skill* skill);
        const Skill* skill() const { return SkillList[part]; }
        // The one that resolves the command: an item is used as its skill.
        const Skill* usedSkill() const { return IsSkill() || IsItemUse() ? skill() : nullptr; }

        std::array<const Skill*, 2> SkillList{};
        int part = 0;  // of the chain
        bool IsAttack() const { return Type == CommandType::Attack; }
        bool IsSkill() const { return Type == CommandType::Skill; }
        bool IsItemUse() const { return Type == CommandType::ItemUse; }
    };

    // One change of a unit's statuses.
    struct ConditionChange {
        enum Kind { Action_None, Action_Add, Action_Remove, Action_Damage };
        Kind kind = Action_None;
        Condition condition;
        int damage = 0;  // that the status does, as a change of HP
    };

    // What the action does to one unit: who acts, or one hit of it on a target.
    class Effect {
    public:
        ModelDevil* unit = nullptr;
        int result = 0;        // ActionResultType
        int resultRecord = 0;  // what was in result before something else came into its place
        int64_t hp = 0;        // below 0 for damage
        int mp = 0;
        StageChanges buff{};
        bool IsSummonerSkill = false;  // who acts does so for the side's summoner
        bool isLast = true;            // no later hit of the action is for this unit
        bool InfoSkillWorked = true;   // false when the skill found nothing to do
        std::vector<Text> DmgPopupInfoList;

        bool isSetResult(int flags) const { return (result & flags) != 0; }
        bool isSetResultRecord(int flags) const { return ((result | resultRecord) & flags) != 0; }
        bool IsWorked() const { return hp != 0 || mp != 0; }
        bool isDead() const { return unit && unit->IsDead(); }

        // One for each status; the first counts.
        void addCondition(const ConditionChange& change);
        std::span<const ConditionChange> conditions() const { return {conditions_.data(), size_t(numConditions_)}; }

        // Whether the unit hits back, by its strongest skill that does; then its power and name are known.
        bool tryCounter();
        float getCounterPower() const;
        std::string_view getCounterSkillName() const;

        void ShowDmgPopupInfo();

    private:
        friend Action;
        void reset();
        // For what comes next in the same action.
        void clearEffects();
        void applyConditions();

        std::array<ConditionChange, 16> conditions_;
        int numConditions_ = 0;
        const Skill* counter_ = nullptr;
    };

    explicit Action(GameManager& battle) : battle_(battle) {}

    GameManager& battle() const { return battle_; }
    Command command;
    Effect unitEffect;
    PressturnConsumeResult pressturnConsumeResult;
    ModelGroup* oppositeGroup = nullptr;  // of who acts
    bool isBonusTurn = false;             // the acting side had half an icon
    StageChanges randomBuff{};            // of a skill with random buffs, the same for all of its targets

    // Ready for the next command.
    void reset();
    ModelDevil* Unit() const { return unitEffect.unit; }
    bool IsPlayer() const;  // the player's side acts

    // The hits, in the order in which they fall.
    std::span<Effect> targets() { return {targetEffects_.data(), size_t(numTargets_)}; }
    std::span<const Effect> targets() const { return {targetEffects_.data(), size_t(numTargets_)}; }
    void clearTargets() { numTargets_ = 0; }
    void addTarget(ModelDevil* unit);
    void setTarget(ModelDevil* unit);
    bool isAnySetResult(int flags) const;

    // What is written down becomes true.
    void setResultUnit();
    void setResultTarget(int targetIndex);
    void setResultTargets();
    // Says which hit on a unit is the last one, so that it can fall then.
    void setLastTargetFlag(int current);
    // A target's barrier throws the hit back, or the target hits back: the outcome for who acted is worked out anew.
    void setRepeling(int targetIndex);
    void setCounter(int targetIndex);

    // A skill can be followed by another of the same unit. Called after each action; whether one follows.
    bool NextSkill();
    // Whether one still waits to follow, and while it does. Skills that come between don't end the chain.
    bool IsChainSkill() const;
    void NextChainSkillReset();
    void endChain() { chain_ = {}; }

    // A boss that was not alone has fallen, which ends the wave.
    bool IsBossFollowDie() const;
    std::vector<ModelDevil*> getDeadBoss() const;

private:
    GameManager& battle_;
    std::array<Effect, MaxEffects> targetEffects_;
    int numTargets_ = 0;

    // The next part of a chain, kept aside while conditional skills come between.
    struct Chain {
        Command command;
        ModelDevil* unit = nullptr;
        int phase = 0;
    } chain_;
};

}  // namespace Ashgrove::Scenes::Battle

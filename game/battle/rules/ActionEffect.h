#pragma once

#include "game/battle/rules/Action.h"

namespace Ashgrove::Scenes::Battle {

// The rules of an action: what it costs, whom it hits and how hard, and what else it does. They write everything into
// the action and change no unit but the one that pays.
//
// All of them roll the battle's dice, so their order is part of the rules.
namespace ActionEffect {

// Resolves the command of the action's unit against its targets.
void calcAction(Action& action);
// Then takes the icons that it costs from the side that acted ...
void consumeTurn(Action& action);
// ... or, for a conditional skill, those that the skill takes or gives.
void PressturnSkill(Action& action, bool isDamage);

// Makes the action ready for what a unit regains as its turn comes.
void CalcBeforeAction(Action& action, ModelDevil& unit);
// Rolls which buffs a random one gives to all of its targets.
void PreSet(Action& action, const Skill& skill);
// What a unit's ailments do to it after its action.
void calcConditionEffect(Action::Effect& effect, ModelSummoner& opposing);

// The outcome for who acted when a target repels the hit, or counters it.
void calcRepeling(Action& action, const Action::Effect& target);
void calcCounter(Action& action, Action::Effect& target);

// How a unit takes a hit, as ActionResultType, and the barrier that it uses for that.
struct Reaction {
    int result = ActionResultType::None;
    Status usedBarrier = Status::None;
};
Reaction checkResistance(const ModelDevil* attacker, int category, int attr, bool isDamage, bool isDeath,
                         const ModelDevil& target);
inline bool IsResultValid(int result) { return !(result & ActionResultType::BadMask); }

// One hit on its way.
struct Hit {
    const ModelDevil& attacker;
    const ModelDevil& defender;
    const Skill* skill = nullptr;  // none for a plain attack
    float power = 1;
    int resistance = ActionResultType::None;
    int result = ActionResultType::None;  // what it has done so far
    bool isMagic = false;
    bool isCritical = false;
    bool isCounter = false;
    const ModelDevil* repeller = nullptr;  // who threw it back
};
// The change of the defender's HP: below 0 for damage, above 0 when it drains the hit.
float calcDamage(const Hit& hit);
// The charge of the attacker that goes into it, unless it is a counter.
constexpr Status chargeOf(bool isMagic) { return isMagic ? Status::ChargeMagic : Status::ChargePhys; }

// HP
int calcRestoration(const ModelDevil& unit, const ModelDevil& target, const Skill& skill);
int calcRessurection(const ModelDevil& target, const Skill& skill);
// Of all HP; the user may be none.
int calcHealPercent(const ModelDevil* unit, const ModelDevil& target, const Skill& skill);
// The stages by which a skill moves the target's values.
StageChanges calcBuffDebuff(const StageChanges& randomBuff, const ModelDevil& target, const Skill& skill,
                            int resistance);

}  // namespace ActionEffect

// Healing by a status, and what a cursed unit gets of any healing.
namespace DevilCalc {
int Ridea(const ModelDevil& unit);
int Curse(int value, const ModelDevil& unit);
}  // namespace DevilCalc

}  // namespace Ashgrove::Scenes::Battle

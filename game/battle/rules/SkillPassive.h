#pragma once

#include "game/battle/rules/Status.h"

namespace Ashgrove::Scenes::Battle {

// What a unit's passive skills do in an action, by how it went (ActionResultType) and whom it aims at
// (TARGET_TYPE_...). All that doesn't depend on an action is in UnitSkills.
namespace SkillPassive {

// Percent points of damage for the attacker, and percent that the target is spared.
float DamageUpBonus(const ModelDevil& unit, const ModelDevil* target, int result, int targetType);
float DamageCut(const ModelDevil& unit, int result, int targetType);
// The ailment that the unit gives back to who hit it.
Status AddBadCondition(const ModelDevil& unit, int result);
// The skill by which the unit keeps its icons after hitting this target.
const Skill* PressturnKeep(const ModelDevil& unit, const ModelDevil* target, int result);
// Icons that an action brings, or takes when below 0.
int PressturnBonus(const ModelDevil& unit);

}  // namespace SkillPassive
}  // namespace Ashgrove::Scenes::Battle

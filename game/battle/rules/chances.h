#pragma once

#include <optional>

#include "game/battle/rules/Status.h"

// What the dice are rolled against, in percent. No skill means a plain attack.
namespace Ashgrove::Scenes::Battle {

// What the unit has gained by raising the skill's level (SKILL_LEVEL_AFFECT_...); none when it hasn't.
std::optional<int> levelBonus(const ModelDevil& unit, const Skill* skill, int affect);

// The points that the unit's passives, magatama and skill level add to its chance to hit.
int getSummationHit(const ModelDevil& unit, const Skill* skill);
int hitChance(const ModelDevil& unit, const ModelDevil& opposite, const Skill* skill, int bonus);
int criticalChance(const ModelDevil& unit, const ModelDevil& opposite, const Skill* skill, float bonus);
// That a skill gives the target an ailment, for which the skill itself has this rate.
int ailmentChance(const ModelDevil& unit, const ModelDevil& target, Status ailment, const Skill* skill, float rate);

}  // namespace Ashgrove::Scenes::Battle

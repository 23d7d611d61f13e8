#pragma once

#include "game/battle/rules/forward.h"

// How a plain enemy chooses: its record gives every action a priority, and the battle's dice do the rest.
namespace Ashgrove::Scenes::Battle {

// A careful unit leaves out what would be wasted, and first tries to use up its charges.
void SelectCommand(Action& action, const ModelGroup& own, const ModelGroup& opposite, bool isCareful);

// Whether a skill's buffs would change anything for the target.
bool isBuffUseful(const Http::DevilSkill::SCActive& skill, const ModelDevil& target);
// Enemies have no friends who could come to help.
bool isUsable(const Http::DevilSkill::SCActive& skill, const ModelDevil& unit);

}  // namespace Ashgrove::Scenes::Battle

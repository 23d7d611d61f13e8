#pragma once

#include "game/features/devil/skills.h"
#include "game/features/growth/Selection.h"
#include "game/http/prize/records.h"

// Raising a devil's values and opening its last skills, once, for the items that its kind lists or for one scroll.
namespace Ashgrove::Game::Growth::Awakening {

using Price = std::vector<Http::Prize::SCPrize>;

Http::Prize::SCPrize scroll();
Price priceOf(const SCDevil& devil, bool useScroll);

// Of the five values, in single precision and cut off.
void raiseStatus(SCDevil& devil, float bonus);
// The slots that open, as they are then. Those without a known skill are left out.
std::vector<Devil::SkillSlot> GetAwakeSkills(const SCDevil& devil);

Refusal refuseBase(const Duties& duties, const SCDevil& devil);

}  // namespace Ashgrove::Game::Growth::Awakening

#pragma once

#include "game/features/devil/devils.h"

// The rules of the compendium.
namespace Ashgrove::Game::Devil {

constexpr int archetypeCount = 5;

// Its bit among those that are registered; what is no archetype counts as the basic one.
constexpr int archetypeFlag(int archetype) { return archetype > 0 && archetype < archetypeCount ? 1 << archetype : 1; }

// The tickets for a summon; 0 for an archetype that the kind doesn't have.
int GetCost(const Http::Devil::SCBD& kind, int archetype);

// On level 1, with the archetype's skill in the slot that awakening opens.
DevilRef specimenOf(const Http::Devil::SCBD& kind, int archetype);

}  // namespace Ashgrove::Game::Devil

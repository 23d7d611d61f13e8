#pragma once

#include "game/features/growth/Selection.h"

// Giving a devil at its top level one more star, for as many devils of its rarity as it has stars.
namespace Ashgrove::Game::Growth::Evolving {

using Terms = Http::Evolve::EvolveResponse;

constexpr int ITEM_TYPE = 7, TOP_RARITY = 6;

// Whether it has the level, and room for another star.
bool isReady(const SCDevil& devil);
// None when the table doesn't reach to the base.
std::optional<int> Cost(const Terms& terms, const DevilRef& base);

Refusal refuseBase(const Duties& duties, const SCDevil& entry);
Refusal refuseMaterial(const Duties& duties, const Selection& selection, const SCDevil& entry);
Refusal refuseOk(const Selection& selection, std::optional<int> cost, int macca);

}  // namespace Ashgrove::Game::Growth::Evolving

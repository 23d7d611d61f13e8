#pragma once

#include "game/features/growth/Selection.h"

// Feeding a devil with others for their experience.
namespace Ashgrove::Game::Growth::Enhancing {

using Terms = Http::Enhance::EnhanceResponse;

constexpr int SLOTS = 5, ITEM_TYPE = 6;

// What the materials give, up to what the base needs for its top level.
int PlusExp(const Terms& terms, const Stock& stock, const Selection& selection);
// Whether that is all that it needs.
bool reachesTop(const Terms& terms, const Stock& stock, const Selection& selection);
// None when the tables don't reach to the base or to a material.
std::optional<int> Cost(const Terms& terms, const Selection& selection);

Refusal refuseBase(const Duties& duties, const SCDevil& entry);
Refusal refuseMaterial(const Duties& duties, const SCDevil& entry);
Refusal refuseOk(const Selection& selection, std::optional<int> cost, int macca);

// Fills the slots anew from these entries with what the player will miss least, until the top level is reached.
void pickMaterials(const Terms& terms, const Stock& stock, const Devils& entries, Selection& selection);

}  // namespace Ashgrove::Game::Growth::Enhancing

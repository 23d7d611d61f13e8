#pragma once

#include "game/features/payment/DialogView.h"

// Refilling AP or PP, for an item or for CP.
//
//     if (!co_await Recover::hasStamina(ResourceType::AP, quest.ap)) co_return;
namespace Ashgrove::Game::Recover {

// Whether the player has so much AP or PP. If not they are offered to refill it, and choose anew afterwards.
Task<bool> hasStamina(PlayerInfo::ResourceType stamina, int cost);
// The offer alone. Gives the points that were refilled.
Task<int> refill(PlayerInfo::ResourceType stamina);

// Asks whether to refill the gate dungeon's points for AP; answerOf gives 1 for yes.
Ref<Payment::DialogView> CreateDungeonPoint(int dp_cost);

}  // namespace Ashgrove::Game::Recover

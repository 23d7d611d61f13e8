#pragma once

#include "game/features/growth/Selection.h"
#include "server/devils.h"

// What all ways of growing a devil by others have in common.
namespace GameServer {

namespace Growth = Ashgrove::Game::Growth;

// By Define::LockMenu.
void refuseIfLocked(const Player& player, int lock);

// What a message names, as the client's selection of so many slots. Refuses what isn't the player's, pieces of another
// type, too many materials or none, and devils that are locked, lent, in the defence or in the gate dungeon.
Growth::Selection selectionOf(const Player& player, const Http::Growth::Feeding& request, int itemType, size_t slots);
// Takes its materials from the player.
void consume(Player& player, const Growth::Selection& selection);

// All fifteen materials for awakening, with how many of each the player has.
Array<Http::Item::SCItem> awakeItemsOf(const Player& player);

// While a tutorial is pending: gives the player its devils, the first time. The first of them is the newest of the box.
// Says whether it has given them now.
bool giveLessonDevils(Player& player, int tutorial, const std::vector<DevilPointer>& devils);

}  // namespace GameServer

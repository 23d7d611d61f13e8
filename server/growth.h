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

// A pending tutorial plays with devils of its own, never with what is the player's. This is the one for a role; the
// player gets it if they haven't got it yet, or have given it away.
DevilPointer lessonDevil(Player& player, int tutorial, int role, const DevilPointer& fresh);
// Whether the player has got any of them.
bool hasLessonDevils(const Player& player, int tutorial);

}  // namespace GameServer

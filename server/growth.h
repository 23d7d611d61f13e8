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
// Takes its materials from the player, whose own the base is from then on.
void consume(Player& player, const Growth::Selection& selection);

// All fifteen materials for awakening, with how many of each the player has.
Array<Http::Item::SCItem> awakeItemsOf(const Player& player);

// A tutorial in which devils are grown or given up plays with its own, never with what is the player's. They are lent
// when it first begins, and take no room, also when it is broken off. For one that the player has given away or made
// something of, another comes, but not on the same day: nobody gets rich by them.
using Practice = std::vector<DevilPointer>;

// From then on the tutorial waits while its pupil is in the gate dungeon, and until it is time. The first function
// makes them anew.
void addPractice(Game& game, int tutorial, std::function<Practice(const Player&)> devils,
                 std::function<bool(const Player&)> isTime = {});
// Begins the tutorial, if it can be played: fills in the reply's `igt` and `tut_ingr_devils`, which cost nothing as
// long as it is pending. The box comes afterwards.
void beginPractice(Player& player, int tutorial, Http::Devil::StockResponse& reply);
// Those that a pending tutorial has handed out, by their place; 0 for one that the player hasn't got.
Array<int64_t> practiceDevils(const Player& player, int tutorial);
// Before an operation is carried out: says whether it is the tutorial's own. Then whom it uses up is there again at
// once, should the tutorial begin anew, and its pupil stays in it until the player feeds that by themselves.
bool practise(Player& player, int tutorial, const Growth::Selection& selection);
bool hasEverPractised(const Player& player, int tutorial);
// Learning is taught in two halves. Whether the first is through: the pupil has its points.
bool hasPractisedPoints(const Player& player);

}  // namespace GameServer

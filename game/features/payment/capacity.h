#pragma once

#include "game/common/words.h"

// Room in the devil box, and buying more of it.
//
//     if (DevilCapup::IsCapacityUp(10) != DevilCapup::IsCapacityUpResponse::Safety) {
//         if (co_await DevilCapup::expand() == DevilCapup::Outcome::ToShop) go(Scenes::Shop::Argument());
//         co_return;
//     }
namespace Ashgrove::Game::DevilCapup {

enum class IsCapacityUpResponse {
    NotExec,  // no room, and none to buy
    Safety,   // there is room
    Need      // no room, but the box can grow
};
IsCapacityUpResponse IsCapacityUp(int addCard);
int room();  // for so many more devils

enum class Outcome {
    Unchanged,
    Expanded,  // to DevilList::Model::DevilMax
    ToShop     // the player is short of macca, and wants to get some
};
// Offers the next step, and takes its price if the player agrees.
Task<Outcome> expand();

}  // namespace Ashgrove::Game::DevilCapup

#pragma once

#include <string_view>

// What the society has for a player, for the badges of other screens.
namespace GameServer {

struct Player;

namespace Deed {
constexpr std::string_view societyVisited = "society visited", rankRisen = "rank risen",
                           fameSpent = "fame spent";  // as often as it was points
}

bool canRise(const Player& player);
int waitingMissionPrizes(const Player& player);
int ordersCarriedOut(const Player& player);

}  // namespace GameServer

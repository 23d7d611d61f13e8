#pragma once

#include "game/http/home/messages.h"
#include "server/Game.h"

namespace GameServer {

// What features tell a player who comes home: badges, bonuses, offers, rewards, notices.
//
//     onHome(game, [](Player& player, HomeResponse& reply) { reply.friend_request_count = requestsTo(player); });
//
// They are called in the order of features.inc, when the reply has its party, banners and boosts. The player's record
// and the number of presents go in after them, so they may give something.
using Http::Home::HomeResponse;
using HomePart = std::function<void(Player&, HomeResponse&)>;

inline void onHome(Game& game, HomePart part) { game.part<std::vector<HomePart>>().push_back(std::move(part)); }

}  // namespace GameServer

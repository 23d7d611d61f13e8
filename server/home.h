#pragma once

#include "game/features/menu/Scene.h"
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

// Marks a tab of the menu bar. A ribbon can say why, on the map's alone.
inline void markTab(HomeResponse& reply, Ashgrove::Game::MainMenu::Scene tab, const std::string& ribbon = {}) {
    reply.menus.entries().push_back(std::make_shared<Http::Game::SCMainMenu>(int(tab), 1, ribbon));
}

}  // namespace GameServer

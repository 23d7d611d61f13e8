#pragma once

#include "server/Player.h"

// What the player is to hear at the next quiet moment: at home one of it, on the map all. Each is a short story of
// content/stories/news, and waits until it has been read.
namespace GameServer {

void tellLater(Player& player, const std::string& news);
// A story that the client tells by itself, if the player doesn't leave before: the next map tells it before all news,
// unless they have read it. One that can't be had is tried once a login.
void tellUnlessRead(Player& player, const std::string& story);

}  // namespace GameServer

#pragma once

#include "server/Player.h"

// Who lives in the world, by content/world/people.json.
namespace GameServer {

// Gives a player what a new one begins with, or what a seasoned one has.
void equip(Player& player, bool isSeasoned);

// The made-up players, with ids from 1, who help, befriend, fight and review. They never change and aren't saved.
std::vector<const Player*> madeUpPlayers(Game& game, Language language);
// These and all real ones but the viewer.
std::vector<const Player*> otherPlayers(const Player& viewer);
// The society's own helper, who is in no list, and is as strong as whoever looks.
constexpr int guestHelper = -1;
// Anybody by their id, as the viewer reads of them; none when there is nobody.
const Player* findPlayer(const Player& viewer, int id);
// To change them; none for a made-up one.
Player* findRealPlayer(Game& game, int id);
// Into the social tab of their present box. Made-up players, who have none, return the favour.
void sendFavour(Player& player, int to, const Http::Prize::SCPrize& favour);

}  // namespace GameServer

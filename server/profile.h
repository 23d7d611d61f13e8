#pragma once

#include "game/http/user/records.h"
#include "server/Player.h"

// A player as replies show them.
namespace GameServer {

std::shared_ptr<Http::User::SCUser> usr(const Player& player);
std::shared_ptr<Http::User::SCResource> resource(const Player& player);
// Somebody's card, as the viewer sees it. Only the list of friends says who is new.
std::shared_ptr<Http::Friend::SCFriend> cardOf(const Player& player, const Player& viewer);
std::string friendCode(const Player& player);

struct Rank {
    std::string letters, name;
    FIELDS(letters, name)
};
const std::vector<Rank>& ranks(Game& game, Language language);  // from rank 1
const Rank& rankOf(const Player& player);

// The experience at which each of a player's levels begins, from level 0.
const Array<int>& playerLevels();
// At least what the player's level takes, which an older save may lack.
int expOf(const Player& player);
// A new level adds the AP by which it raises their maximum.
void gainExp(Player& player, int exp);

}  // namespace GameServer

#pragma once

#include "server/Player.h"

// The one way in which a player gets something, and the one in which they pay.
//
//     take(player, price(good.price_type, good.price));
//     take(player, item(Item::PICTURES_TICKET, 3));
//     reply.prizes = give(player, good.prizes);
namespace GameServer {

using Http::Prize::SCPrize;

SCPrize item(int id, int number);  // also macca, magnetite, fame and arena coins, by their ids in Define::Item
SCPrize macca(int number);
SCPrize cp(int number);
SCPrize price(Numbers::ShopPriceType type, int number);  // refuses cash

// How many of it the player has; its `num` doesn't matter.
int owned(const Player& player, const SCPrize& prize);
// Refuses, with the code that belongs to it, when the player has too few or the number is below 0.
void take(Player& player, const SCPrize& price);

// A prize as it was given.
struct Given : Http::Prize::SCPrizeEx {
    std::shared_ptr<Http::Devil::SCDevil> devil;  // the last, if it was of devils
    bool isPresent = false;                       // there was no room for all of it
};
// Devils and stones for which there is no room go to the present box.
Given give(Player& player, const SCPrize& prize);
Array<SCPrize> give(Player& player, const Array<SCPrize>& prizes);
bool hasRoom(const Player& player, const SCPrize& prize);
// What the server says by itself, as why a present comes, by its key in content/world/words.json.
std::string reason(const Player& player, const char* key);
// Into the present box, or its social tab.
void sendPresent(Player& player, const SCPrize& prize, const std::string& message, bool isSocial = false);

// Whether an item of this ITEM_EFFECT_... is at work.
bool isBoosted(const Player& player, int effect);

}  // namespace GameServer

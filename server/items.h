#pragma once

#include <functional>

#include "game/http/item/messages.h"
#include "server/Player.h"

namespace GameServer {

// What the master data doesn't say of items: content/world/items.json.
struct ItemRules {
    std::vector<Http::Item::SCDevilItem> devil_items;
    std::map<int, int> sales;  // macca for one
    std::map<int, int> hours;  // that one works
    FIELDS(devil_items, sales, hours)
};

// The items that stand for devils, each with the number that the player has: a reply's `devil_item`.
Array<Http::Item::SCDevilItem> devilItems(const Player& player);

// game.part<ItemUses>(): for the special dungeons to add their `dungeons`.
struct ItemUses {
    std::vector<std::function<void(Player&, int item, Http::Item::ItemUseResponse&)>> onUsed;
};

}  // namespace GameServer

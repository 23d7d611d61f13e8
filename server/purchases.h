#pragma once

#include "game/http/shop/records.h"
#include "server/Clock.h"
#include "server/Player.h"

// Selling products and packs, in any shop.
namespace GameServer {

// When a period of the product's limit ends that begins now; never, for a limit that isn't reset.
int64_t periodEndOf(const Clock& clock, const Http::Shop::SCProductItem& product);

// How often a player has bought each product of one shop in its present period. A feature's state derives from it.
struct Purchases {
    struct Period {
        int count = 0;
        int64_t end = 0;
        FIELDS(count, end)
    };
    std::map<int64_t, Period> byProduct;
    FIELDS(byProduct)

    // The product with the player's count in it, and so a whole line-up.
    Http::Shop::SCProductItem counted(const Player& player, Http::Shop::SCProductItem product) const;
    Array<Http::Shop::SCProductItem> counted(const Player& player,
                                             const Array<Http::Shop::SCProductItem>& products) const;
    // Refuses with the code when its limit is reached.
    void countOne(const Player& player, const Http::Shop::SCProductItem& product, int code);
};

bool canPay(const Player& player, const Http::Item::SCPack& pack);
// Takes the price, gives the prizes, and lets the daily one begin.
void sell(Player& player, const Http::Item::SCPack& pack);
// Gives what the player's packs owe them for today.
Array<Http::Prize::SCDailyPrize> giveDailyPrizes(Player& player);

}  // namespace GameServer

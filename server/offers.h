#pragma once

#include "game/http/offer/records.h"
#include "game/http/shop/records.h"
#include "server/Player.h"

// What the server presses on players by itself: content/world/offers.json.
namespace GameServer {

// player.state<Greetings>(). A seasoned player has neither, so that nothing stops them on their way.
struct Greetings {
    static constexpr const char* savedAs = "greetings";
    bool hasLoginBonus = true, hasOffers = true;
    int64_t offeredTo = 0;  // the login that something was offered to at home: each hears of one thing
    FIELDS(hasLoginBonus, hasOffers, offeredTo)
};

// The next offer for an occasion ("home", "map", "summon") that the player's level has earned and of which they can pay
// something. Its time begins now, and it isn't made a second time. None when there is none.
std::shared_ptr<Http::Offer::SCOffer> makeOffer(Player& player, const std::string& occasion);
// The packs of running offers that wait in the shop.
std::vector<Http::Shop::SCProductItem> offerProductsOf(const Player& player);
void sellOfferPack(Player& player, int64_t uniq);
// The prizes of the growth pack, which is a gift to everybody.
const Array<Http::Offer::SCLevelReward>& levelRewardsOf(const Player& player);
// A reply's `ofr_gch`; its time begins with the first that tells of it.
std::shared_ptr<Http::Offer::SCOfferGacha> offerGachaOf(Player& player);

}  // namespace GameServer

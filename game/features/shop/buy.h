#pragma once

#include "game/common/words.h"
#include "game/features/payment/Price.h"
#include "game/http/item/records.h"

// Buying a product of the shop or a pack of an offer, for a routine that its screen runs by `act`.
namespace Ashgrove::Game::Shop {

using Http::Item::SCPack;

inline Payment::Price priceOf(const SCPack& pack) { return {pack.price_type, pack.price}; }
// Whether it gives more than one thing, or something each day.
inline bool isPack(const SCPack& product) { return product.prizes.size() > 1 || product.daily_prize; }

// The player has agreed. Says whether it is theirs now; if not, they know why.
Task<bool> buy(SCPack product, bool isOffer);
// Asks first.
Task<bool> askAndBuy(SCPack pack, bool isOffer);
Routine tellBought();

// Lets a button show the price. It is grey while the player can't pay, unless in CP, and covered when sold out; a tap
// then says why.
void showPrice(Common::UI::ButtonResource& button, const Payment::Price& price, bool isSoldOut,
               bool isExchange = false);

}  // namespace Ashgrove::Game::Shop

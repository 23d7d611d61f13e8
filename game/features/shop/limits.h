#pragma once

#include "game/http/shop/records.h"

// Goods of which a player may buy only so many in a while.
namespace Ashgrove::Game::Shop {

inline bool isLimitReached(const Http::Shop::SCProductItem& good) {
    return good.is_buy_limit && good.now_buy_num >= good.limit_buy_num;
}
// How many in which time, or when again; empty for a good without a limit.
std::string limitText(const Http::Shop::SCProductItem& good);

}  // namespace Ashgrove::Game::Shop

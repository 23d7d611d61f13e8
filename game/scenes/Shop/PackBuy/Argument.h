#pragma once

#include "game/http/shop/records.h"

namespace Ashgrove::Scenes::Shop::PackBuy {

struct Result {
    bool isBuy = false;
};

struct Argument {
    static constexpr const char* scene = "Shop.PackBuy";
    using Result = PackBuy::Result;
    std::shared_ptr<Http::Shop::SCProductItem> item;
    bool is_trade = false;  // with the button to the notice on commercial transactions
};

}  // namespace Ashgrove::Scenes::Shop::PackBuy

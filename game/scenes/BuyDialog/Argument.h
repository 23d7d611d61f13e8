#pragma once

#include "game/http/shop/records.h"

namespace Ashgrove::Scenes::BuyDialog {

struct Result {
    bool isBuy = false;
    Http::Array<Http::Shop::SCProductItem> item_list = {};  // after an exchange: that shop's new line-up
};

struct Argument {
    static constexpr const char* scene = "BuyDialog";
    using Result = BuyDialog::Result;
    std::shared_ptr<Http::Shop::SCProductItem> item = std::make_shared<Http::Shop::SCProductItem>();
    bool isPvp = false;  // a line of the arena's exchange shop
};

}  // namespace Ashgrove::Scenes::BuyDialog

#pragma once

#include "game/http/shop/records.h"

namespace Ashgrove::Scenes::BuyDialog {

struct Result {
    bool isBuy = false;
    Http::Array<Http::Shop::SCProductItem> item_list = {};  // after an exchange: that shop's new line-up
};

}  // namespace Ashgrove::Scenes::BuyDialog

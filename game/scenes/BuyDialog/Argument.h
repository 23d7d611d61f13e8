#pragma once

#include "game/http/shop/records.h"

namespace Ashgrove::Scenes::BuyDialog {

struct Argument {
    static constexpr const char* scene = "BuyDialog";
    std::shared_ptr<Http::Shop::SCProductItem> item = std::make_shared<Http::Shop::SCProductItem>();
    bool isPvp = false;  // a line of the arena's exchange shop
};

}  // namespace Ashgrove::Scenes::BuyDialog

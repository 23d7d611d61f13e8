#pragma once

#include "game/features/devil/Duties.h"
#include "game/http/prize/records.h"

namespace Ashgrove::Scenes::DevilSale::Confirm {

struct Result {
    bool sold = false;
    Http::Array<Http::Prize::SCPrizeText> price = {};
};

// What the player means to sell.
struct Argument {
    static constexpr const char* scene = "DevilSale.Confirm";
    using Result = Confirm::Result;
    std::vector<Game::DevilRef> devils;  // in the order in which they were picked
    Game::Devil::Duties duties = {};

    std::vector<int64_t> uniqs() const {
        std::vector<int64_t> all;
        for (const auto& devil : devils) all.push_back(devil->uniq);
        return all;
    }
};

}  // namespace Ashgrove::Scenes::DevilSale::Confirm

/*
 * Tells whether the sale went through and what it brought in.
 */
#pragma once

#include "game/http/prize/records.h"

namespace Ashgrove::Scenes::DevilSale::Confirm {

struct Result {
    bool sold = false;
    Http::Array<Http::Prize::SCPrizeText> price = {};
};

}  // namespace Ashgrove::Scenes::DevilSale::Confirm

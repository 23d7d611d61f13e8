/*
 * Names the scene and carries the one prize to be shown.
 */
#pragma once

#include "game/http/prize/records.h"

namespace Ashgrove::Scenes::ItemSimple {

struct Argument {
    static constexpr const char* scene = "ItemSimple";
    Http::Prize::SCPrize prize;
};

}  // namespace Ashgrove::Scenes::ItemSimple

/*
 * Names the lineup scene and carries the summoning to show, which may be null.
 */
#pragma once

#include "game/http/gacha/records.h"

namespace Ashgrove::Scenes::GachaLineup {

struct Argument {
    static constexpr const char* scene = "GachaLineup";
    std::shared_ptr<const Http::Gacha::SCGacha> gacha;
};

}  // namespace Ashgrove::Scenes::GachaLineup

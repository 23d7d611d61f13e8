#pragma once

#include "game/http/gacha/records.h"

namespace Ashgrove::Scenes::GachaLineup {

struct Argument {
    std::shared_ptr<const Http::Gacha::SCGacha> gacha;
};

}  // namespace Ashgrove::Scenes::GachaLineup

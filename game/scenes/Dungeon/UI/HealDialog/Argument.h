#pragma once

#include "game/http/prize/records.h"

namespace Ashgrove::Scenes::Dungeon::UI::HealDialog {

struct Argument {
    static constexpr const char* scene = "Dungeon.UI.HealDialog";
    std::shared_ptr<const Http::Prize::SCPrize> item;  // the price
};

struct Result {
    int index = -1;  // 1 to heal, 0 not to, -1 by the back key
};

}  // namespace Ashgrove::Scenes::Dungeon::UI::HealDialog

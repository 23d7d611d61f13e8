#pragma once

#include "game/http/prize/records.h"

namespace Ashgrove::Scenes::Dungeon::UI::HealDialog {

struct Result {
    int index = -1;  // 1 to heal, 0 not to, -1 by the back key
};

struct Argument {
    static constexpr const char* scene = "Dungeon.UI.HealDialog";
    using Result = HealDialog::Result;
    std::shared_ptr<const Http::Prize::SCPrize> item;  // the price
};

}  // namespace Ashgrove::Scenes::Dungeon::UI::HealDialog

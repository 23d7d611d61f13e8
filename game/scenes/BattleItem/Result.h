#pragma once

namespace Ashgrove::Scenes::BattleItem {

struct Result {
    int itemID = 0;  // 0 when the player has chosen none
};

}  // namespace Ashgrove::Scenes::BattleItem

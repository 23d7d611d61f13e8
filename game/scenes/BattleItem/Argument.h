#pragma once

#include <vector>

#include "game/battle/rules/Item.h"

namespace Ashgrove::Scenes::BattleItem {

struct Result {
    int itemID = 0;  // 0 when the player has chosen none
};

// What the party has with it in a battle, for the player to choose from.
struct Argument {
    static constexpr const char* scene = "BattleItem";
    using Result = BattleItem::Result;
    std::vector<Common::Item> items;
};

}  // namespace Ashgrove::Scenes::BattleItem

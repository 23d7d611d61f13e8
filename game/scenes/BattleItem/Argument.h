#pragma once

#include <vector>

#include "game/battle/rules/Item.h"

namespace Ashgrove::Scenes::BattleItem {

// What the party has with it in a battle, for the player to choose from.
struct Argument {
    static constexpr const char* scene = "BattleItem";
    std::vector<Common::Item> items;
};

}  // namespace Ashgrove::Scenes::BattleItem

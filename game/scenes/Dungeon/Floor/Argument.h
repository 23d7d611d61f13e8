#pragma once

#include "game/http/dungeon/floorRecords.h"

namespace Ashgrove::Scenes::Dungeon::Floor {

// The run from which the player looks at the other floors.
struct Argument {
    static constexpr const char* scene = "Dungeon.Floor";
    // Where it goes on after a break.
    struct UpdateInfo {
        int map_pos = 0, map_dir = 0, dp = 0;
        Http::Array<int> steps = {};
    };

    std::shared_ptr<const Http::Dungeon::SCDungeon> dungeon;
    int nowFloor = 0;
    int mainParty = 0, subParty = 0;
    int dungeonId = 0;
    UpdateInfo up_info = {};
};

}  // namespace Ashgrove::Scenes::Dungeon::Floor

#pragma once

namespace Ashgrove::Scenes::DungeonSelect {

struct Argument {
    static constexpr const char* scene = "DungeonSelect";
    int areaID = 0;  // the gate dungeon's id
};

}  // namespace Ashgrove::Scenes::DungeonSelect

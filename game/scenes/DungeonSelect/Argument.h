#pragma once

namespace Ashgrove::Scenes::DungeonSelect {

struct Argument {
    int areaID = 0;  // the gate dungeon's id
};

}  // namespace Ashgrove::Scenes::DungeonSelect

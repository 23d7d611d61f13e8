#pragma once

#include "game/http/dungeon/floorRecords.h"
#include "game/http/tutorial/records.h"

namespace Ashgrove::Scenes::BattleDungeonParty {

// The player has gone back without a battle.
struct Result {};

// The floor of the gate dungeon that the parties are chosen for.
struct Argument {
    static constexpr const char* scene = "BattleDungeonParty";
    using Result = BattleDungeonParty::Result;
    int areaID = 0;  // the dungeon's id
    std::shared_ptr<Http::Dungeon::SCDungeon> dungeon = {};
    std::shared_ptr<Http::Dungeon::SCMoon> moon = {};
    int stage_idx = 0, floor = 0;
    std::shared_ptr<Http::Tutorial::SCInGameTutorial> tutorial_data = {};
};

}  // namespace Ashgrove::Scenes::BattleDungeonParty

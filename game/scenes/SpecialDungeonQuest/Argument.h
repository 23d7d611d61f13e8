#pragma once

#include "game/http/specialdungeon/messages.h"
#include "game/http/tutorial/records.h"

namespace Ashgrove::Scenes::SpecialDungeonQuest {

struct Result {
    std::shared_ptr<Http::Tutorial::SCInGameTutorial> tutorial_data = {};  // that goes on in the list of dungeons
};

// The dungeon whose quests are listed. Without a category the server is asked for both.
struct Argument {
    static constexpr const char* scene = "SpecialDungeonQuest";
    using Result = SpecialDungeonQuest::Result;
    std::shared_ptr<Http::SpecialDungeon::SCCategory> category = {};
    std::shared_ptr<Http::SpecialDungeon::SCDungeon> dungeon = {};
    std::string areaName = {};
    int sdCategory = 0;  // DUNGEON_TYPE_...
    int dungeonID = 0;   // 0: the category's first
    std::shared_ptr<Http::Tutorial::SCInGameTutorial> tutorial_data = {};
};

}  // namespace Ashgrove::Scenes::SpecialDungeonQuest

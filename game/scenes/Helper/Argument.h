#pragma once

#include "game/http/map/records.h"

namespace Ashgrove::Scenes::Helper {

// The story quest that a helper is looked for.
struct Argument {
    static constexpr const char* scene = "Helper";
    std::shared_ptr<Http::Map::SCDungeon> dungeon = {};
    std::shared_ptr<Http::Quest::SCQuestStory> quest = {};
    std::string areaName = {};  // what the battle is called
};

}  // namespace Ashgrove::Scenes::Helper

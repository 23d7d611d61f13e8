#pragma once

#include "game/http/specialdungeon/records.h"
#include "game/http/tutorial/records.h"

namespace Ashgrove::Scenes::SpecialDungeonHelper {

// The player has gone back without a battle.
struct Result {};

// The quest of a special dungeon that a helper is looked for.
struct Argument {
    static constexpr const char* scene = "SpecialDungeonHelper";
    using Result = SpecialDungeonHelper::Result;
    std::shared_ptr<Http::SpecialDungeon::SCDungeon> dungeon = {};
    std::shared_ptr<Http::Quest::SCQuestSpecialDungeon> quest = {};
    std::shared_ptr<const Http::Tutorial::SCInGameTutorial> igt = {};
};

}  // namespace Ashgrove::Scenes::SpecialDungeonHelper

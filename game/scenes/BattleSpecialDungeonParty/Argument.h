#pragma once

#include "game/http/party/records.h"
#include "game/http/specialdungeon/records.h"
#include "game/http/tutorial/records.h"

namespace Ashgrove::Scenes::BattleSpecialDungeonParty {

// The player has gone back without a battle.
struct Result {};

// The quest of a special dungeon that the parties are chosen for.
struct Argument {
    static constexpr const char* scene = "BattleSpecialDungeonParty";
    using Result = BattleSpecialDungeonParty::Result;
    std::shared_ptr<Http::SpecialDungeon::SCDungeon> dungeon = {};
    std::shared_ptr<Http::Quest::SCQuestSpecialDungeon> quest = {};
    std::string areaName = {};  // what the battle is called
    std::shared_ptr<Http::Party::SCHelper> helper = {};
    std::shared_ptr<const Http::Tutorial::SCInGameTutorial> igt = {};
};

}  // namespace Ashgrove::Scenes::BattleSpecialDungeonParty

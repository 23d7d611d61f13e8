#pragma once

#include "game/http/map/records.h"
#include "game/http/party/records.h"
#include "game/http/tutorial/records.h"

namespace Ashgrove::Scenes::BattleQuestParty {

// The player has gone back without a battle.
struct Result {};

// The quest that the parties are chosen for: one of the story in its area, or one of the park.
struct Argument {
    static constexpr const char* scene = "BattleQuestParty";
    using Result = BattleQuestParty::Result;
    std::shared_ptr<Http::Map::SCDungeon> dungeon = {};
    std::shared_ptr<Http::Quest::SCQuestStory> quest = {};
    std::string areaName = {};  // what the battle is called
    std::shared_ptr<Http::Party::SCHelper> helper = {};
    std::shared_ptr<const Http::Tutorial::SCInGameTutorial> igt = {};
    std::string progress = {};  // the tutorial's step
    std::shared_ptr<Http::Quest::SCQuestPark> quest_park = {};
};

}  // namespace Ashgrove::Scenes::BattleQuestParty

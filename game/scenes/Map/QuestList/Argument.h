#pragma once

#include "game/http/map/records.h"
#include "game/http/offer/records.h"
#include "game/http/tutorial/records.h"
#include "game/scenes/Map/Argument.h"

namespace Ashgrove::Scenes::Map::QuestList {

// The area whose quests are listed.
struct Argument {
    static constexpr const char* scene = "Map.QuestList";
    std::shared_ptr<Http::Map::SCDungeon> dungeon = std::make_shared<Http::Map::SCDungeon>();
    std::string areaName = {};
    int questID = 0;                              // to scroll to; 0: the one that was played last
    std::shared_ptr<Map::Argument> argArea = {};  // the map's own, which learns of the chosen quest
    std::shared_ptr<Http::Map::SCQuickQuest> quickStoryQuest = {};
    // What comes before the player may choose
    std::shared_ptr<Http::Tutorial::SCInGameTutorial> igt = {}, igt_quest = {};
    std::shared_ptr<Http::Prize::SCPrize> clear_reward = {};
    std::shared_ptr<Http::Offer::SCOffer> offer = {};
};

}  // namespace Ashgrove::Scenes::Map::QuestList

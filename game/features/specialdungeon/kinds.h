#pragma once

#include <vector>

#include "game/http/define/Game.h"

namespace Ashgrove::Game::SpecialDungeon {

// What belongs to each of the four kinds of special dungeons.
struct Kind {
    int type;           // DUNGEON_TYPE_...
    int questCategory;  // QUEST_CATEGORY_...
    int lock;
    const char* image;
    std::vector<int> events;               // that give it a badge
    bool hasList;                          // of dungeons; otherwise it has one, whose quests open at once
    const char *listBanner, *questBanner;  // keys of texts
};

// None for others.
const Kind* kindOf(int type);
const Kind* kindOfQuest(int questCategory);

bool isLocked(int type);
bool areAllLocked();

}  // namespace Ashgrove::Game::SpecialDungeon

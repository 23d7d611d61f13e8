/*
 * Carries what the quest list shows: one area, its colour and the level whose quests are picked
 * from it.
 */
#pragma once

#include "engine/base/Color.h"
#include "game/http/park/messages.h"

namespace Ashgrove::Scenes::Park::QuestList {

struct Argument {
    static constexpr const char* scene = "Park.QuestList";
    Http::Park::SCParkArea area;
    engine::Color color;
    int level = 1;
};

}  // namespace Ashgrove::Scenes::Park::QuestList

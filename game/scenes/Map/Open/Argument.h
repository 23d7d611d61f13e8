/*
 * Carries an area into the pop-up that announces it, and the same area back out with the index of
 * the dialog's answer.
 */
#pragma once

#include "game/http/map/records.h"
#include "game/scenes/Dialog/Argument.h"

namespace Ashgrove::Scenes::Map::Open {

struct Result : Dialog::Result {
    std::shared_ptr<Http::Map::SCDungeon> dungeon;
};

// The area that is announced.
struct Argument : Dialog::Argument {
    static constexpr const char* scene = "Map.Open";
    using Result = Open::Result;
    std::shared_ptr<Http::Map::SCDungeon> dungeon;
};

}  // namespace Ashgrove::Scenes::Map::Open

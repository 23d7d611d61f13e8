#pragma once

#include "game/http/map/records.h"
#include "game/scenes/Dialog/Argument.h"

namespace Ashgrove::Scenes::Map::Open {

// The area that is announced.
struct Argument : Dialog::Argument {
    static constexpr const char* scene = "Map.Open";
    std::shared_ptr<Http::Map::SCDungeon> dungeon;
};

struct Result : Dialog::Result {
    std::shared_ptr<Http::Map::SCDungeon> dungeon;
};

}  // namespace Ashgrove::Scenes::Map::Open

#pragma once

#include "game/http/map/messages.h"

namespace Ashgrove::Scenes::Map::Panel {

struct Argument {
    static constexpr const char* scene = "Map.Panel";
    // The map's own: what the panel hears from the server later, it writes into this.
    std::shared_ptr<Http::Map::MapResponse> map;
    bool is_story = false;  // the player wanted to go to the story
    bool is_igt = false;    // the tutorial has led here
};

}  // namespace Ashgrove::Scenes::Map::Panel

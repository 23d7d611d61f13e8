#pragma once

#include <memory>

#include "game/http/tutorial/records.h"

namespace Ashgrove::Scenes::Pictures {

struct Argument {
    static constexpr const char* scene = "Pictures";
    std::shared_ptr<Http::Tutorial::SCInGameTutorial> igt = {};  // that has begun in the town
    int selected = 0, archetype = 0;  // a kind and a tab, with which it opens when the player comes back to it
};

}  // namespace Ashgrove::Scenes::Pictures

#pragma once

#include <memory>

#include "game/http/pictures/messages.h"
#include "game/http/tutorial/records.h"

namespace Ashgrove::Scenes::Pictures {

// As things stand when the player leaves.
struct Result {
    Http::Array<Http::Pictures::SCPictureDevil> pictures_devil_data;
    int limit_devil_num = 0, have_devil_num = 0;
    int cost_resource = 0;  // the player's tickets
};

struct Argument {
    static constexpr const char* scene = "Pictures";
    using Result = Pictures::Result;
    std::shared_ptr<Http::Tutorial::SCInGameTutorial> igt = {};  // that has begun in the town
    int selected = 0, archetype = 0;  // a kind and a tab, with which it opens when the player comes back to it
};

}  // namespace Ashgrove::Scenes::Pictures

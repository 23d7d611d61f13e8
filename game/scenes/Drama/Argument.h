#pragma once

#include "game/common/ways/Attribute.h"

namespace Ashgrove::Http::Summoner {
struct SCSummoner;
}

namespace Ashgrove::Scenes::Drama {

struct Argument {
    static constexpr const char* scene = "Drama";
    std::string path = {};                                            // of the script
    Sys::Scene::AttributeRef next = {};                               // without one the player goes back
    int questId = 0;                                                  // of a quest that is nothing but this story
    std::shared_ptr<Http::Summoner::SCSummoner> awake_summoner = {};  // whose awakening it tells
    bool canWait = false;  // the player goes back without it, when it can't be had now
};

}  // namespace Ashgrove::Scenes::Drama

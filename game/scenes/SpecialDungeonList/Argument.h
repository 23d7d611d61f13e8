#pragma once

#include <memory>

#include "game/http/tutorial/records.h"

namespace Ashgrove::Scenes::SpecialDungeonList {

struct Result {
    std::shared_ptr<Http::Tutorial::SCInGameTutorial> igt = {};  // that goes on among the categories
};

struct Argument {
    static constexpr const char* scene = "SpecialDungeonList";
    using Result = SpecialDungeonList::Result;
    int category = 0;  // 1 awakening, 2 magatama, 3 secret, 4 heroes
    std::shared_ptr<Http::Tutorial::SCInGameTutorial> igt = {};
};

}  // namespace Ashgrove::Scenes::SpecialDungeonList

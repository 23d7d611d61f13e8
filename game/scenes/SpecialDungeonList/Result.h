#pragma once

#include "game/http/tutorial/records.h"

namespace Ashgrove::Scenes::SpecialDungeonList {

struct Result {
    std::shared_ptr<Http::Tutorial::SCInGameTutorial> igt = {};  // that goes on among the categories
};

}  // namespace Ashgrove::Scenes::SpecialDungeonList

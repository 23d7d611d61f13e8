#pragma once

#include "game/http/tutorial/records.h"

namespace Ashgrove::Scenes::SpecialDungeonQuest {

struct Result {
    std::shared_ptr<Http::Tutorial::SCInGameTutorial> tutorial_data = {};  // that goes on in the list of dungeons
};

}  // namespace Ashgrove::Scenes::SpecialDungeonQuest

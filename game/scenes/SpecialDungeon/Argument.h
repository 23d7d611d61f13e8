#pragma once

#include "game/http/tutorial/records.h"

namespace Ashgrove::Scenes::SpecialDungeon {

struct Argument {
    std::shared_ptr<Http::Tutorial::SCInGameTutorial> tutorial_data = {};
};

}  // namespace Ashgrove::Scenes::SpecialDungeon

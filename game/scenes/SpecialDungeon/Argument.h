/*
 * Names the scene and carries the tutorial lesson to go on with, null for none.
 */
#pragma once

#include "game/http/tutorial/records.h"

namespace Ashgrove::Scenes::SpecialDungeon {

struct Argument {
    static constexpr const char* scene = "SpecialDungeon";
    std::shared_ptr<Http::Tutorial::SCInGameTutorial> tutorial_data = {};
};

}  // namespace Ashgrove::Scenes::SpecialDungeon

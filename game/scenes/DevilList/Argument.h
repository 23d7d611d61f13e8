#pragma once

#include "game/http/tutorial/records.h"

namespace Ashgrove::Scenes::DevilList {

// It shows the devil box as it is.
struct Argument {
    static constexpr const char* scene = "DevilList";
    std::string msg = {};  // of the banner
    std::shared_ptr<const Http::Tutorial::SCInGameTutorial> igt = {};
    int focus = 0;  // the place in the list that is scrolled into view
};

}  // namespace Ashgrove::Scenes::DevilList

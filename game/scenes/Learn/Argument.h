#pragma once

#include <memory>

#include "game/http/tutorial/records.h"

namespace Ashgrove::Scenes::Learn {

// From the growth hub, whose skill tutorial goes on here.
struct Argument {
    static constexpr const char* scene = "Learn";
    std::shared_ptr<const Http::Tutorial::SCInGameTutorial> tutorial_data;
};

}  // namespace Ashgrove::Scenes::Learn

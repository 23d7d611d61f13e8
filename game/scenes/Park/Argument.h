#pragma once

#include <memory>

namespace Ashgrove::Http::Tutorial {
struct SCInGameTutorial;
}

namespace Ashgrove::Scenes::Park {

struct Argument {
    static constexpr const char* scene = "Park";
    int initQuestID = 0;  // whose area is scrolled into view
    std::shared_ptr<Http::Tutorial::SCInGameTutorial> igt_data = {};
};

}  // namespace Ashgrove::Scenes::Park

#pragma once

#include <memory>

namespace Ashgrove::Http::Tutorial {
struct SCInGameTutorial;
}

namespace Ashgrove::Scenes::SpecialDungeonList {

struct Argument {
    static constexpr const char* scene = "SpecialDungeonList";
    int category = 0;  // 1 awakening, 2 magatama, 3 secret, 4 heroes
    std::shared_ptr<Http::Tutorial::SCInGameTutorial> igt = {};
};

}  // namespace Ashgrove::Scenes::SpecialDungeonList

#pragma once

#include <memory>

#include "game/http/tutorial/records.h"

namespace Ashgrove::Scenes::Buildup {

struct Argument {
    static constexpr const char* scene = "Buildup";
    std::shared_ptr<Http::Tutorial::SCInGameTutorial> igt = {};  // that has begun in the town
};

}  // namespace Ashgrove::Scenes::Buildup

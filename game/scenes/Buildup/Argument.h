#pragma once

#include <memory>

#include "game/http/tutorial/records.h"

namespace Ashgrove::Scenes::Buildup {

struct Argument {
    std::shared_ptr<Http::Tutorial::SCInGameTutorial> igt = {};  // that has begun in the town
};

}  // namespace Ashgrove::Scenes::Buildup

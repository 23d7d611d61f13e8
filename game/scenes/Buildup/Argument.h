#pragma once

#include <memory>

#include "game/http/tutorial/records.h"

namespace Ashgrove::Scenes::Buildup {

struct Argument {
    static constexpr const char* scene = "Buildup";
    std::shared_ptr<Http::Tutorial::SCInGameTutorial> igt = {};  // that leads here from the town; the others wait
};

}  // namespace Ashgrove::Scenes::Buildup

#pragma once

#include "game/common/ways/Attribute.h"
#include "game/http/quest/records.h"

namespace Ashgrove::Scenes::DevilUseRanking {

struct Result {
    Sys::Scene::AttributeRef attr;  // the argument's
};

struct Argument {
    static constexpr const char* scene = "DevilUseRanking";
    using Result = DevilUseRanking::Result;
    Http::Array<Http::Quest::SCUseDevil> useDevils = {};  // the most used first
    Sys::Scene::AttributeRef attr = {};                   // comes back in the result
};

}  // namespace Ashgrove::Scenes::DevilUseRanking

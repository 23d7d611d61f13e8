#pragma once

#include "game/common/ways/Attribute.h"

namespace Ashgrove::Scenes::DevilUseRanking {

struct Result {
    Sys::Scene::AttributeRef attr;  // the argument's
};

}  // namespace Ashgrove::Scenes::DevilUseRanking

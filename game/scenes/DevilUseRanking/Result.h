#pragma once

#include "game/common/sys/scene/Attribute.h"

namespace Ashgrove::Scenes::DevilUseRanking {

struct Result {
    Sys::Scene::AttributeRef attr;  // the argument's
};

}  // namespace Ashgrove::Scenes::DevilUseRanking

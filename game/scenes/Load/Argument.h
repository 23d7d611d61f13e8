#pragma once

#include "framework/ab/Data.h"
#include "game/common/ways/Attribute.h"

namespace Ashgrove::Scenes::Load {

struct Argument {
    static constexpr const char* scene = "Load";
    std::vector<ZORNFW::Ab::Entry> data = {};
    Sys::Scene::AttributeRef next = {};  // what they are for
};

}  // namespace Ashgrove::Scenes::Load

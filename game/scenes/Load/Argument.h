#pragma once

#include "framework/ab/Data.h"
#include "game/common/ways/Attribute.h"

namespace Ashgrove::Scenes::Load {

struct Argument {
    static constexpr const char* scene = "Load";
    std::vector<ZORNFW::Ab::Entry> data = {};
    // The scene that follows
    std::string sceneId = {};
    Sys::Scene::AttributeRef attr = {};
};

}  // namespace Ashgrove::Scenes::Load

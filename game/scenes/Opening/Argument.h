#pragma once

#include <string>

#include "framework/scene/Handover.h"

namespace Ashgrove::Scenes::Opening {

// Where the player goes after the movie; without it, back.
struct Argument {
    static constexpr const char* scene = "Opening";
    Sys::Scene::AttributeRef next = {};
};

}  // namespace Ashgrove::Scenes::Opening

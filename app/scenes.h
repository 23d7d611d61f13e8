#pragma once

#include <vector>

#include "framework/scene/Manager.h"

namespace Ashgrove {

// Every scene of the game, by the name under which others go there.
std::vector<ZORNFW::Scene::SceneClass> scenes();

}  // namespace Ashgrove

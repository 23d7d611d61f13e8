#pragma once

#include <vector>

#include "framework/scene/Manager.h"

namespace Ashgrove {

// Makes every component of the game known to its templates, and returns every scene.
std::vector<ZORNFW::Scene::SceneClass> listAll();

}  // namespace Ashgrove

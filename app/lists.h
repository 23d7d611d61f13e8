#pragma once

#include <vector>

#include "framework/scene/Manager.h"

namespace Ashgrove {

struct Catalogue;

// What a program has beside the game: the developer's client its tools.
inline void (*listExtras)(Catalogue&) = nullptr;

// Makes every component of the game known to its templates, and returns every scene.
std::vector<ZORNFW::Scene::SceneClass> listAll();

}  // namespace Ashgrove

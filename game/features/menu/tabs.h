#pragma once

#include "game/common/ways/Attribute.h"
#include "game/features/menu/Scene.h"

namespace Ashgrove::Game::MainMenu {

// Where a tab leads.
Sys::Scene::AttributeRef wayOf(Scene tab);

bool isLocked(Scene tab);
// Whether the player is on the tab's own screen already.
bool isShown(Scene tab);

}  // namespace Ashgrove::Game::MainMenu

#pragma once

#include <string>

#include "game/common/sys/scene/Attribute.h"

namespace Ashgrove::Game::MainMenu {

// The tabs of the menu bar, by the numbers that the server uses for them.
enum class Scene { None, Home, Facility, Party, Gacha, Map, Story, Menu, Shop };

// Where a tab leads.
struct Way {
    std::string scene;
    Sys::Scene::AttributeRef attribute;
};
Way wayOf(Scene tab);

bool isLocked(Scene tab);
// Whether the player is on the tab's own screen already.
bool isShown(Scene tab);

}  // namespace Ashgrove::Game::MainMenu

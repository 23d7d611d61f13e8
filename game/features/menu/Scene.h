#pragma once

namespace Ashgrove::Game::MainMenu {

// The tabs of the menu bar, by the numbers that the server uses for them.
enum class Scene { None, Home, Facility, Party, Gacha, Map, Story, Menu, Shop };

}  // namespace Ashgrove::Game::MainMenu

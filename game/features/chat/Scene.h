#pragma once

namespace Ashgrove::Game::Chat {

// The kinds of screens, which have room for the chat button in different places.
enum class Scene { Normal, Battle, Talk, GateDungeon };

}  // namespace Ashgrove::Game::Chat

#pragma once

#include "engine/world/Node.h"

namespace Ashgrove::Game::Menu {

// Lies behind all screens that the menu leads to, and stays while the player goes from one to the other: each of them
// creates it, and removes it again.
class BG {
public:
    static void Create();
    static void Remove();

private:
    static inline int count = 0;
    static inline engine::Ref<engine::Node> instance;
};

}  // namespace Ashgrove::Game::Menu

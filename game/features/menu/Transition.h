#pragma once

#include <memory>

namespace Ashgrove::Http::Game {
struct SCTransition;
}

namespace Ashgrove::Game::Transition {

// Takes the player to the screen that a banner, notice or mission leads to, or says that it is locked.
void Change(const std::shared_ptr<Http::Game::SCTransition>& trns);

}  // namespace Ashgrove::Game::Transition

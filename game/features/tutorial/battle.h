#pragma once

#include <functional>
#include <string>

namespace Ashgrove::Game::Tutorial {

// Leads a new player through a story into the first battle.
void enterBattle(int questId, const std::string& questName, std::function<void()> failed);

}  // namespace Ashgrove::Game::Tutorial

#pragma once

#include <string>

// What the player's summoner says.
namespace Ashgrove::Game::Summoner::Voice {

// Makes a summoner's voice the present one, by its name such as "female".
void AddCueSheet(const std::string& name);
void RemoveCueSheet(const std::string& name);

// One of the three lines with which battles start; -1 picks any.
void PlayStart(int index = -1);

}  // namespace Ashgrove::Game::Summoner::Voice

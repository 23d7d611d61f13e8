#pragma once

#include <string>

// The files of a summoner's pictures and of their model; empty for one that nobody knows.
namespace Ashgrove::Scenes::Battle::UI {

std::string summonerFigure(int id);
std::string summonerModel(int id);

}  // namespace Ashgrove::Scenes::Battle::UI

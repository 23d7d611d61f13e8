#pragma once

#include <string>

#include "engine/base/Color.h"
#include "game/features/playerinfo/Model.h"

// How the player's amounts look wherever they are shown.
namespace Ashgrove::Game::PlayerInfo {

std::string iconNameOf(ResourceType type);  // for a text: "[cus icon=...]"
std::string iconFileOf(ResourceType type);  // for the ImageLoader
engine::Color colorOf(ResourceType type);

// "+12", "-3", and nothing for 0.
std::string withSign(int64_t value);

}  // namespace Ashgrove::Game::PlayerInfo

#pragma once

#include "game/battle/Argument.h"
#include "game/common/ways/Attribute.h"

namespace Ashgrove::Game::Load {

// How to enter the scene "Load" on the way to a battle: it loads what the battle needs, and goes on there.
Sys::Scene::AttributeRef ToBattle(const Scenes::Battle::Argument& battle);

}  // namespace Ashgrove::Game::Load

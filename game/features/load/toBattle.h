#pragma once

#include "game/battle/Argument.h"
#include "game/common/ways/Attribute.h"

namespace Ashgrove::Game::Load {

// The way to a battle, over the screen that loads what the battle needs.
Sys::Scene::AttributeRef ToBattle(const Scenes::Battle::Argument& battle);

}  // namespace Ashgrove::Game::Load

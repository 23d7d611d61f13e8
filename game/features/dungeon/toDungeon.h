#pragma once

#include "game/scenes/Dungeon/Argument.h"

namespace Ashgrove::Game::Dungeon {

// The way into the gate dungeon. None leads back from a floor.
inline Sys::Scene::AttributeRef toDungeon(const Scenes::Dungeon::Argument& floor) {
    const auto way = Sys::Scene::anew(floor, true);
    way->wipe = Sys::Scene::Wipe::Battle;
    return way;
}

}  // namespace Ashgrove::Game::Dungeon

#pragma once

#include "game/common/words.h"
#include "game/features/fusion/Manager.h"

// The hub takes no argument. These are what its screens hand on to each other.
namespace Ashgrove::Scenes::Fusion {

using Game::DevilRef;
using Game::Fusion::Manager;
using Game::Fusion::Plan;
class View3D;

// What all screens of a visit share; it is the argument of those that need no more.
struct Hall {
    std::shared_ptr<Manager> fusionMng;
    Ref<View3D> stage;
};

// For the confirmation and the fusion itself.
struct Planned {
    Hall hall;
    Plan plan;
};

}  // namespace Ashgrove::Scenes::Fusion

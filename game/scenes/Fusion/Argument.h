#pragma once

#include "game/common/ways/Destination.h"
#include "game/common/words.h"
#include "game/features/fusion/Manager.h"
#include "game/features/tutorial/Course.h"

// What the screens of the fusion hand on to each other. The hub needs nothing.
namespace Ashgrove::Scenes::Fusion {

using Game::DevilRef;
using Game::Fusion::Manager;
using Game::Fusion::Plan;
class View3D;

// What all screens of a visit share
struct Hall {
    std::shared_ptr<Manager> fusionMng;
    Ref<View3D> stage;
    std::shared_ptr<Game::Tutorial::Course> course = Game::Tutorial::Course::ofVisit();
};

// The screens that a fusion of two and one by a recipe have each for itself
struct Steps {
    const char *changeDevil, *confirm, *doFusion;
};
inline constexpr Steps ofTwo{"Fusion.Double.ChangeDevil", "Fusion.Double.Confirm", "Fusion.Double.DoFusion"};
inline constexpr Steps byRecipe{"Fusion.Multi.ChangeDevil", "Fusion.Multi.Confirm", "Fusion.Multi.DoFusion"};

// For the confirmation and the fusion itself.
struct Planned {
    const char* scene = "";
    Hall hall = {};
    Plan plan = {};
};

}  // namespace Ashgrove::Scenes::Fusion

// The ways to fuse, which need no more than the hall
OPENS(Fusion::FromIngredient, "Fusion.Double.FromIngredient", : Hall)
OPENS(Fusion::FromResult, "Fusion.Double.FromResult", : Hall)
OPENS(Fusion::Multi, "Fusion.Multi", : Hall)
OPENS(Fusion::Chart, "Fusion.Double.Chart", : Hall)

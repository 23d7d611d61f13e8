#pragma once

#include "game/common/scene/Screen.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::Logo {

// Shows who made the game, for two seconds or until the player taps it.
class Control : public Common::Scene::With<Argument> {
    void open() override;
    Routine begin() override;
    void goOn();
};

}  // namespace Ashgrove::Scenes::Logo

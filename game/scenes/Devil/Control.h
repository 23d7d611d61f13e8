#pragma once

#include "game/features/devil/DetailScreen.h"
#include "game/scenes/Devil/Argument.h"

namespace Ashgrove::Scenes::Devil {

// A devil's own screen, which nearly every list of devils leads to.
class Control : public Common::Scene::With<Argument, Game::Devil::DetailScreen> {
private:
    void open() override;
    Routine begin() override;
    void back() override;
};

}  // namespace Ashgrove::Scenes::Devil

#pragma once

#include "game/features/devil/DetailScreen.h"
#include "game/scenes/Fusion/FusionResult/Argument.h"

namespace Ashgrove::Scenes::Fusion::FusionResult {

// The new devil's details, while it still stands on the altar. The way out leads to the list that the fusion began on.
class Control : public Common::Scene::With<Argument, Game::Devil::DetailScreen> {
public:
    Control() { staysBelow = true; }

protected:
    Task<bool> load() override { co_return true; }
    void open() override;
    Routine begin() override;
    void back() override;

private:
    Routine endTutorial();
};

}  // namespace Ashgrove::Scenes::Fusion::FusionResult

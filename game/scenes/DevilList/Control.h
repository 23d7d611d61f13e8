#pragma once

#include "game/features/devillist/ListScreen.h"
#include "game/scenes/DevilList/Argument.h"

namespace Ashgrove::Scenes::DevilList {

// The devil box: every devil that the player has.
class Control : public Common::Scene::With<Argument, Game::DevilList::ListScreen> {
public:
    Control() : With("DevilList") {}

private:
    void open() override;
    Routine begin() override;
    void tapped(const DevilRef& devil) override { showDetails(devil); }
};

}  // namespace Ashgrove::Scenes::DevilList

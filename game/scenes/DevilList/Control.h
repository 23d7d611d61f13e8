#pragma once

#include "game/features/devillist/ListScreen.h"

namespace Ashgrove::Scenes::DevilList {

// The devil box: every devil that the player has.
class Control : public Game::DevilList::ListScreen {
public:
    Control() : ListScreen("DevilList") {}

private:
    void open() override;
    Routine begin() override;
    void tapped(const DevilRef& devil) override { showDetails(devil); }
};

}  // namespace Ashgrove::Scenes::DevilList

#pragma once

#include "game/features/devillist/ListScreen.h"
#include "game/features/party/Model.h"

namespace Ashgrove::Scenes::HelperSelect {

// The player picks the devil that other players can take along.
class Control : public Game::DevilList::ListScreen {
public:
    Control() : ListScreen("HelperSelect") {}

private:
    void open() override;
    void dress(Icon& icon) override;
    void tapped(const DevilRef& devil) override { act(lend(devil)); }
    Routine lend(DevilRef devil);

    Game::Party::ModelRef parties_;
};

}  // namespace Ashgrove::Scenes::HelperSelect

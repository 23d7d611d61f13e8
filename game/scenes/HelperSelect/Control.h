#pragma once

#include "game/features/devillist/ListScreen.h"
#include "game/features/party/Model.h"
#include "game/scenes/HelperSelect/Argument.h"

namespace Ashgrove::Scenes::HelperSelect {

// The player picks the devil that other players can take along.
class Control : public Common::Scene::With<Argument, Game::DevilList::ListScreen> {
public:
    Control() : With("HelperSelect") {}

private:
    void open() override;
    void dress(Icon& icon) override;
    void tapped(const DevilRef& devil) override { act(lend(devil)); }
    Routine lend(DevilRef devil);

    Game::Party::ModelRef parties_;
};

}  // namespace Ashgrove::Scenes::HelperSelect

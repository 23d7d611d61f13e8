#pragma once

#include "game/features/devillist/ListScreen.h"
#include "game/scenes/ItemList/SelectDevil/Argument.h"

namespace Ashgrove::Scenes::ItemList::SelectDevil {

// Which devil of a kind is to have the souls of that kind.
class Control : public Common::Scene::With<Argument, Game::DevilList::ListScreen> {
public:
    Control() : With("DevilList") {}

protected:
    void open() override;
    void back() override;
    Game::Devils listed() override;
    void tapped(const DevilRef& devil) override { act(giveSouls(devil)); }
    void pressed(const DevilRef& devil) override;

private:
    Routine giveSouls(DevilRef devil);
};

}  // namespace Ashgrove::Scenes::ItemList::SelectDevil

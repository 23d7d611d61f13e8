#pragma once

#include "game/features/devillist/ListScreen.h"

namespace Ashgrove::Scenes::ItemList::SelectDevil {

// Which devil of a kind is to have the souls of that kind.
class Control : public Game::DevilList::ListScreen {
public:
    Control() : ListScreen("DevilList") {}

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

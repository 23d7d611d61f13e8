#pragma once

#include "game/features/devillist/ListScreen.h"
#include "game/features/growth/AltarScreen.h"
#include "game/features/growth/widgets.h"
#include "game/scenes/DevilSale/Confirm/Argument.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::DevilSale {

class View : public engine::Component {
public:
    Ref<Game::DevilList::View> list;
    Ref<Game::Growth::OkButton> ok;
    FIELDS(list, ok)
};

// The box with a price on every devil, from which the player picks any number to sell for macca and tickets.
class Control : public Common::Scene::With<Argument, Game::Growth::AltarScreen<Game::DevilList::ListScreen>> {
public:
    Control();

protected:
    Task<bool> load() override;
    void open() override;
    void show() override;
    Routine begin() override;

    Game::Devils listed() override;
    void dress(Icon& icon) override;
    void tapped(const DevilRef& devil) override;
    void pressed(const DevilRef& devil) override;

private:
    bool isSelected(const DevilRef& devil) const;
    Routine sell();

    Confirm::Argument sale_;
    Ref<View> view_;
};

}  // namespace Ashgrove::Scenes::DevilSale

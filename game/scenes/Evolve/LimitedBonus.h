#pragma once

#include "game/common/scene/Screen.h"
#include "game/features/loginbonus/View.h"

namespace Ashgrove::Scenes::Evolve {

// The card of a campaign, which is its argument, gets the stamp that an evolution has earned.
class LimitedBonus : public Common::Scene::Screen {
    void open() override { view_ = own(Game::LoginBonus::View::Create(/*canBeHurried*/ false)); }
    Routine begin() override;
    void back() override { change("Buildup", Sys::Scene::Attribute::NoReturn()); }

    Ref<Game::LoginBonus::View> view_;
};

}  // namespace Ashgrove::Scenes::Evolve

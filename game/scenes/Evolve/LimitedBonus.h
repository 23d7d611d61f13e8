#pragma once

#include "game/common/scene/Screen.h"
#include "game/features/loginbonus/View.h"
#include "game/scenes/Buildup/Argument.h"

namespace Ashgrove::Scenes::Evolve {

struct Stamped {
    static constexpr const char* scene = "Evolve.EvolveLimitedBonus";
    std::shared_ptr<Http::LoginBonus::SCLoginBonusLimited> card;
};

// The card of a campaign gets the stamp that an evolution has earned.
class LimitedBonus : public Common::Scene::With<Stamped> {
    void open() override { view_ = own(Game::LoginBonus::View::Create(/*canBeHurried*/ false)); }
    Routine begin() override;
    void back() override { change(Attribute::NoReturn(Buildup::Argument())); }

    Ref<Game::LoginBonus::View> view_;
};

}  // namespace Ashgrove::Scenes::Evolve

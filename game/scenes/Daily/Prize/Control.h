#pragma once

#include "game/features/frame/Screen.h"
#include "game/scenes/Daily/Prize/Argument.h"
#include "game/scenes/Daily/Prize/View.h"

namespace Ashgrove::Scenes::Daily::Prize {

// The day's roulette, which stops at a prize that the player has already.
class Control : public Common::Scene::With<Argument, Game::Frame::Screen> {
protected:
    void open() override;
    Routine begin() override;

private:
    Routine showResult(Http::Prize::SCPrize prize);

    Ref<View> view_;
};

}  // namespace Ashgrove::Scenes::Daily::Prize

#pragma once

#include "game/features/frame/Screen.h"
#include "game/http/daily/messages.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::Daily {

// The way into the daily shop, which leads past the roulette once a day.
class Control : public Common::Scene::With<Argument, Game::Frame::Screen> {
protected:
    Task<bool> load() override;
    void open() override;
    Routine begin() override;

private:
    Routine lead();

    std::shared_ptr<Http::Daily::DailyShopResponse> today_;
};

}  // namespace Ashgrove::Scenes::Daily

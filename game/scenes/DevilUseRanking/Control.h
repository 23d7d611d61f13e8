#pragma once

#include "game/features/frame/Screen.h"
#include "game/scenes/DevilUseRanking/Argument.h"

namespace Ashgrove::Scenes::DevilUseRanking {

// The devils that players have taken on a quest most often.
class Control : public Common::Scene::With<Argument, Game::Frame::Screen> {
    void open() override;
    void back() override;
};

}  // namespace Ashgrove::Scenes::DevilUseRanking

#pragma once

#include "game/features/frame/Screen.h"
#include "game/features/party/Model.h"
#include "game/scenes/Friend/Party/Argument.h"

namespace Ashgrove::Scenes::Friend::Party {

// The party that a friend leads, to look at.
class Control : public Common::Scene::With<Argument, Game::Frame::Screen> {
protected:
    Task<bool> load() override;
    void open() override;

private:
    Game::Party::Party party_{.idx = 1, .isLeader = true};  // empty when the server doesn't tell
};

}  // namespace Ashgrove::Scenes::Friend::Party

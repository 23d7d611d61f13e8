#pragma once

#include "game/features/frame/Screen.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::TransferEntry {

// Gets the account ready for another device: shows its transfer id and sets the password for it.
class Control : public Common::Scene::With<Argument, Game::Frame::Screen> {
private:
    void open() override;

    Routine regist(std::string id, std::string password);
    Routine linkFacebook();
};

}  // namespace Ashgrove::Scenes::TransferEntry

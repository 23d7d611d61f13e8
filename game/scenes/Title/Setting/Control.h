#pragma once

#include "game/common/scene/Screen.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::Title::Setting {

// Lets the player choose how much the screens show before there is a login.
class Control : public Common::Scene::With<Argument, Common::Scene::PopUp> {
    void open() override;
};

}  // namespace Ashgrove::Scenes::Title::Setting

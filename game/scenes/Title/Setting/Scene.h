#pragma once

#include "game/common/scene/Base.h"

namespace Ashgrove::Scenes::Title::Setting {

class Control;

// Lets the player choose how much the screens show before there is a login.
class Scene : public Common::Scene::Of<Control> {
public:
    Scene() { uiGroup = "setting"; }
};

}  // namespace Ashgrove::Scenes::Title::Setting

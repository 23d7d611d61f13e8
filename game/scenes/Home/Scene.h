#pragma once

#include "game/common/scene/Base.h"

namespace Ashgrove::Scenes::Home {

class Control;

// Where the player arrives, and from where they go everywhere else.
class Scene : public Common::Scene::Of<Control> {
public:
    Scene() { uiGroup = "home"; }

private:
    void OnBackScene() override;
};

}  // namespace Ashgrove::Scenes::Home

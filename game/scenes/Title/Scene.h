#pragma once

#include "game/common/scene/Base.h"

namespace Ashgrove::Scenes::Title {

class Control;

// The gate to the game: from here the player logs in, and goes on where they left off.
class Scene : public Common::Scene::Of<Control> {
public:
    Scene() { uiGroup = "title"; }

private:
    void OnBackScene() override;
};

}  // namespace Ashgrove::Scenes::Title

#pragma once

#include "game/common/scene/Base.h"

namespace Ashgrove::Scenes::Title {

class Control;

// The gate to the game: from here the player logs in, and goes on where they left off.
class Scene : public Common::Scene::Of<Control> {
public:
    // For developers and tests: where the next login leads, in place of Home.
    static inline std::function<void()> afterLogin;

    Scene() { uiGroup = "title"; }

private:
    void OnBackScene() override;
};

}  // namespace Ashgrove::Scenes::Title

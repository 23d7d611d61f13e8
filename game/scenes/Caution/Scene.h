#pragma once

#include "game/common/scene/Base.h"

namespace Ashgrove::Scenes::Caution {

class Control;

// Tells the player what to mind while playing, and waits until it has been read.
class Scene : public Common::Scene::Of<Control> {
public:
    Scene() {
        uiGroup = "caution";
        takesBackKey = false;
    }
};

}  // namespace Ashgrove::Scenes::Caution

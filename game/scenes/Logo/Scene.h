#pragma once

#include "game/common/scene/Base.h"

namespace Ashgrove::Scenes::Logo {

class Control;

// Shows who made the game, for two seconds or until the player taps it.
class Scene : public Common::Scene::Of<Control> {
public:
    Scene() { uiGroup = "logo"; }
};

}  // namespace Ashgrove::Scenes::Logo

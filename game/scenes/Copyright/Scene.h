#pragma once

#include "game/common/scene/Base.h"

namespace Ashgrove::Scenes::Copyright {

class Control;

// Whose works are in the game.
class Scene : public Common::Scene::Of<Control> {
public:
    Scene() { uiGroup = "copyright"; }
};

}  // namespace Ashgrove::Scenes::Copyright

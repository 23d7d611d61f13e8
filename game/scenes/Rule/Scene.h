#pragma once

#include "game/common/scene/Base.h"

namespace Ashgrove::Scenes::Rule {

class Control;

// The terms that the player has agreed to.
class Scene : public Common::Scene::Of<Control> {
public:
    Scene() { uiGroup = "rule"; }
};

}  // namespace Ashgrove::Scenes::Rule

#pragma once

#include "game/common/scene/Base.h"

namespace Ashgrove::Scenes::Transfer {

class Control;

// Brings an account over from another device, over the title.
class Scene : public Common::Scene::Of<Control> {
public:
    Scene() { uiGroup = "transfer"; }
};

}  // namespace Ashgrove::Scenes::Transfer

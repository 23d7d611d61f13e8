#pragma once

#include "game/common/scene/Base.h"

namespace Ashgrove::Scenes::Init {

class Control;

// Finds the servers and learns what files they have. The player sees only that it takes a moment; whatever needs a
// fresh start comes back here.
class Scene : public Common::Scene::Of<Control> {
public:
    Scene() { takesBackKey = false; }
};

}  // namespace Ashgrove::Scenes::Init

#pragma once

#include "game/common/scene/Base.h"

namespace Ashgrove::Scenes::Prepare {

class Control;

// The first scene of every run, before anything is to be seen.
class Scene : public Common::Scene::Of<Control> {
public:
    static inline std::string next = "Logo";

    Scene() { takesBackKey = false; }
};

}  // namespace Ashgrove::Scenes::Prepare

#pragma once

#include "game/common/scene/Base.h"

namespace Ashgrove::Scenes::Commerce {

class Control;

// Who sells what, as the law wants it told.
class Scene : public Common::Scene::Of<Control> {
public:
    Scene() { uiGroup = "commerce"; }
};

}  // namespace Ashgrove::Scenes::Commerce

#pragma once

#include "game/common/scene/Base.h"

namespace Ashgrove::Scenes::Widgets {

class Control;

// Has every common widget on one page, for those who build screens: ashgrove --scene Widgets.
class Scene : public Common::Scene::Of<Control> {
public:
    Scene() { uiGroup = "widgets"; }
};

}  // namespace Ashgrove::Scenes::Widgets

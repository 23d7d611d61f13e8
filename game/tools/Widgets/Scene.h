#pragma once

#include "game/common/scene/Base.h"

namespace Ashgrove::Scenes::Widgets {

class Control;

// Has all common widgets, for those who build screens: ashgrove --scene Widgets.
class Scene : public Common::Scene::Of<Control> {
public:
    Scene() { uiGroup = "widgets"; }
};

}  // namespace Ashgrove::Scenes::Widgets

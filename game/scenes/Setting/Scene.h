#pragma once

#include "game/common/scene/Base.h"
#include "game/scenes/Setting/Model.h"

namespace Ashgrove::Scenes::Setting {

class Control;

// The player's options. They lie on the server, which gets them when the player leaves by the back button; the back key
// leaves them as they were.
class Scene : public Common::Scene::Of<Control, Model> {
public:
    Scene() { uiGroup = "setting"; }
};

}  // namespace Ashgrove::Scenes::Setting

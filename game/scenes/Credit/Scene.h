#pragma once

#include "game/common/scene/Base.h"

namespace Ashgrove::Scenes::Credit {

class Control;

// Who has made the game, with the music of the title.
class Scene : public Common::Scene::Of<Control> {
public:
    Scene() { uiGroup = "credit"; }
};

}  // namespace Ashgrove::Scenes::Credit

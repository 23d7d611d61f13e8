#pragma once

#include "game/common/scene/Base.h"
#include "game/scenes/Naming/Argument.h"

namespace Ashgrove::Scenes::Naming {

class Control;
using Model = Argument;

// A new player decides who they are.
class Scene : public Common::Scene::Of<Control, Model> {
public:
    Scene() { uiGroup = "Naming"; }

private:
    void ReceiveArgument(std::shared_ptr<Argument> argument) { *model_ = *argument; }
    RECEIVES(Argument)
    void OnBackScene() override;
};

}  // namespace Ashgrove::Scenes::Naming

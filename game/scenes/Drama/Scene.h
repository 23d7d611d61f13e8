#pragma once

#include "game/common/scene/Base.h"
#include "game/scenes/Drama/Argument.h"

namespace Ashgrove::Scenes::Drama {

class Control;
using Model = Argument;

// Where stories are told. As long as nobody can tell them, the player goes on at once.
class Scene : public Common::Scene::Of<Control, Model> {
public:
    Scene() { takesBackKey = false; }

private:
    void ReceiveArgument(std::shared_ptr<Argument> argument) { *model_ = *argument; }
    RECEIVES(Argument)
};

}  // namespace Ashgrove::Scenes::Drama

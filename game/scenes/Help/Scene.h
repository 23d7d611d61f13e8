/*
 * Hands the address in the argument on to the scene's model, for its Control to read.
 */
#pragma once

#include "game/common/scene/Base.h"
#include "game/scenes/Help/Argument.h"
#include "game/scenes/Help/Model.h"

namespace Ashgrove::Scenes::Help {

class Control;

// Explains the game.
class Scene : public Common::Scene::Of<Control, Model> {
public:
    // The same group that View::Create gives to the help prefab.
    Scene() { uiGroup = "help"; }

private:
    void ReceiveArgument(std::shared_ptr<Argument> argument) { model_->url = argument->url; }
    RECEIVES(Argument)
};

}  // namespace Ashgrove::Scenes::Help

#pragma once

#include "game/common/scene/Base.h"
#include "game/scenes/Load/Argument.h"

namespace Ashgrove::Scenes::Load {

class Control;
struct Model : Argument {
    bool loadError = false;
};
struct Result {};

// Gives the player something to read while the files of the next scene are loaded.
class Scene : public Common::Scene::Of<Control, Model, Result> {
public:
    Scene() { takesBackKey = false; }

private:
    void ReceiveArgument(std::shared_ptr<Argument> argument) { *model_ = {*argument}; }
    RECEIVES(Argument)
    void OnOverrideDestroyScene() override;
};

}  // namespace Ashgrove::Scenes::Load

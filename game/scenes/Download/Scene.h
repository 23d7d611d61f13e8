#pragma once

#include "game/common/scene/Base.h"
#include "game/scenes/Download/Argument.h"

namespace Ashgrove::Scenes::Download {

class Control;
using Model = Argument;
struct Result {};

// Brings the files up to date while the player gets to know some devils. Every start leads through here with what it
// needs; all the rest comes when the player asks for it.
class Scene : public Common::Scene::Of<Control, Model, Result> {
public:
    Scene() { takesBackKey = false; }

private:
    void ReceiveArgument(std::shared_ptr<Argument> argument) { *model_ = *argument; }
    RECEIVES(Argument)
};

}  // namespace Ashgrove::Scenes::Download

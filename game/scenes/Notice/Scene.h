#pragma once

#include "game/common/scene/Base.h"
#include "game/scenes/Notice/Argument.h"
#include "game/scenes/Notice/Model.h"
#include "game/scenes/Notice/Result.h"

namespace Ashgrove::Scenes::Notice {

class Control;

// What is new in the game, and when the servers rest.
class Scene : public Common::Scene::Of<Control, Model, Result> {
public:
    Scene() { uiGroup = "notice"; }

protected:
    void OnBackScene() override { OnNextScene(""); }  // with the result

private:
    void ReceiveArgument(std::shared_ptr<Argument> argument) { model_->url = argument->url; }
    RECEIVES(Argument)
};

}  // namespace Ashgrove::Scenes::Notice

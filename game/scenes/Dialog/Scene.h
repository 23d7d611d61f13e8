#pragma once

#include "game/common/scene/Base.h"
#include "game/scenes/Dialog/Argument.h"

namespace Ashgrove::Scenes::Dialog {

class Control;
using Model = Argument;

// A dialog that stops the screen below it, and tells it the answer:
//
//     scene_->OnAddScene("Dialog", Dialog::Argument{{.msg = text, .buttons = Button::OkCancel()}});
class Scene : public Common::Scene::Of<Control, Model, Result> {
public:
    void Close(int index);

private:
    void ReceiveArgument(std::shared_ptr<Argument> argument) { *model_ = *argument; }
    RECEIVES(Argument)
    void OnBackScene() override;
};

}  // namespace Ashgrove::Scenes::Dialog

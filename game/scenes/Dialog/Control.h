#pragma once

#include "game/common/scene/Screen.h"
#include "game/scenes/Dialog/Argument.h"

namespace Ashgrove::Scenes::Dialog {

// A dialog that stops the screen below it, and tells it the answer:
//
//     const auto answer = co_await visit(question);
class Control : public Common::Scene::With<Argument, Common::Scene::PopUp> {
public:
    // As if the button with this number had been pressed.
    void Close(int index) { view_->Close(index); }

private:
    void open() override;
    void back() override;

    Ref<Common::UI::Dialog::View> view_;
};

}  // namespace Ashgrove::Scenes::Dialog

#pragma once

#include "framework/scene/BackKey.h"
#include "framework/ugui/Manager.h"
#include "game/common/ui/dialog/View.h"

namespace Ashgrove::Common::UI::Dialog {

// A dialog that the back key closes. It lives until it has gone from the screen, whether or not somebody holds it.
//
//     Dialog::Control::Open({.msg = text, .buttons = Dialog::Button::OkCancel(), .closed = [this](int index) { ... }});
class Control : public ZORNFW::Scene::IBackKey {
public:
    static std::shared_ptr<Control> Open(Content content, ZORNFW::uGUI::Layer layer = ZORNFW::uGUI::Layer::System);

    engine::Action<> onClickWall;
    engine::Action<> onBack;  // the back key, before it closes the dialog

    const engine::Ref<View>& view() const { return view_; }
    void Close(int index) { view_->Close(index); }
    void OnBackKey() override;

private:
    engine::Ref<View> view_;
};

}  // namespace Ashgrove::Common::UI::Dialog

#pragma once

#include "game/common/scene/Screen.h"
#include "game/common/ui/dialog/View.h"

namespace Ashgrove::Common::Scene {

// A pop-up that is one dialog to look at. Its button, a tap beside it and the back key all close it.
class Card : public PopUp {
protected:
    // For open: makes the dialog, which the screen then fills.
    template <std::derived_from<UI::Dialog::View> View>
    Ref<View> present(const std::string& path, const std::string& title, const std::string& message = {}) {
        const Ref<View> view = create<View>(path);
        dialog_ = view;
        dialog_->Setup({.title = title, .msg = message, .buttons = {UI::Dialog::Button::Close()}});
        dialog_->onClickWall = [this] { back(); };
        dialog_->onClosed.add([this](int) { leave(result()); });
        return view;
    }
    virtual Handover result() const { return {}; }
    void back() override {
        if (dialog_) dialog_->Close(-1);
    }

private:
    Ref<UI::Dialog::View> dialog_;
};

}  // namespace Ashgrove::Common::Scene

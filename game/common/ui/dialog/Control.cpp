/*
 * Ties a dialog's view to the back key: Open() mounts a control and creates the view, and
 * OnBackKey() tells onBack and then closes the view with -1, as no button was pressed.
 */
#include "game/common/ui/dialog/Control.h"

namespace Ashgrove::Common::UI::Dialog {

std::shared_ptr<Control> Control::Open(Content content, ZORNFW::uGUI::Layer layer) {
    const auto control = std::make_shared<Control>();
    ZORNFW::Scene::BackKey::Mount(*control);
    // The view holds its control, and nobody else has to.
    content.closed = [control, closed = std::move(content.closed)](int index) {
        ZORNFW::Scene::BackKey::Unmount(*control);
        if (closed) closed(index);
    };
    control->view_ = View::Create(content, layer);
    if (control->view_) control->view_->onClickWall = [control = control.get()] { control->onClickWall(); };
    return control;
}

void Control::OnBackKey() {
    // A dialog that is already closing ignores the key, and onBack stays silent.
    if (view_->IsClosing()) return;
    onBack();
    view_->Close(-1);
}

}  // namespace Ashgrove::Common::UI::Dialog

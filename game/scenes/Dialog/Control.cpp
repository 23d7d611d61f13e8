#include "game/scenes/Dialog/Control.h"

namespace Ashgrove::Scenes::Dialog {

void Control::open() {
    view_ = own(Common::UI::Dialog::View::Create(*argument(), Layer::System));
    view_->onClosed.add([this](int index) { leave(Result{index}); });
}

void Control::back() {
    if (argument()->enableBack) Close(-1);
}

}  // namespace Ashgrove::Scenes::Dialog

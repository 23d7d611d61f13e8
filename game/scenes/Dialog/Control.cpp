/*
 * Shows the argument as a dialog on the system layer and leaves with the index it closed with,
 * which is -1 for the back key.
 */
#include "game/scenes/Dialog/Control.h"

#include "game/common/scene/Catalogue.h"

namespace Ashgrove::Scenes::Dialog {

void Control::open() {
    view_ = own(Common::UI::Dialog::View::Create(*argument(), Layer::System));
    view_->onClosed.add([this](int index) { leave(Result{index}); });
}

void Control::back() {
    if (argument()->enableBack) Close(-1);
}

void list(Catalogue& all) { all.screen<Control>(); }

}  // namespace Ashgrove::Scenes::Dialog

#include "game/scenes/Dialog/Control.h"

namespace Ashgrove::Scenes::Dialog {

void Control::open() {
    Common::UI::Dialog::Content content = *argument<Argument>();
    content.closed = engine::whileThere(this, [this, closed = content.closed](int index) {
        leave(Result{index});
        if (closed) closed(index);
    });
    view_ = own(Common::UI::Dialog::View::Create(content, Layer::System));
}

void Control::back() {
    if (argument<Argument>()->enableBack) Close(-1);
}

}  // namespace Ashgrove::Scenes::Dialog

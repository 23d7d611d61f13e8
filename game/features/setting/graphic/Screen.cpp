/*
 * Opens the graphics dialog, applies a chosen quality at once, and on closing waits for the
 * changes to be saved before leaving.
 */
#include "game/features/setting/graphic/Screen.h"

#include "game/features/setting/Connect.h"

namespace Ashgrove::Game::Setting::Graphic {

void Screen::open() {
    view_ = makeView();
    view_->onChangeQuality = Common::Context::SetGraphicsQuality;
    view_->onClosed.add([this](int) { act(saveAndLeave()); });
}

Routine Screen::saveAndLeave() {
    co_await Connect::saveChanges(before_);
    leave();
}

}  // namespace Ashgrove::Game::Setting::Graphic

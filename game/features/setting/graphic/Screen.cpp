#include "game/features/setting/graphic/Screen.h"

#include "game/features/setting/Connect.h"
#include "game/http/setting/records.h"

namespace Ashgrove::Game::Setting::Graphic {

void Screen::open() {
    view_ = makeView();
    view_->onChangeQuality = Common::Context::SetGraphicsQuality;
    view_->onClosed = [this] { act(save(view_->SettingData())); };
}

Routine Screen::save(Http::Setting::SCSetting setting) {
    const engine::Signal<> finished;
    Connect::save(setting, finished);
    co_await finished.wait();
    leave();
}

}  // namespace Ashgrove::Game::Setting::Graphic

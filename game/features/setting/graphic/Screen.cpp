#include "game/features/setting/graphic/Screen.h"

#include "game/features/setting/Connect.h"
#include "game/http/setting/records.h"

namespace Ashgrove::Game::Setting::Graphic {

void Screen::open() {
    view_ = makeView();
    view_->onChangeQuality = Common::Context::SetGraphicsQuality;
    view_->onClosed.add([this](int) { act(save(view_->SettingData())); });
}

Routine Screen::save(Http::Setting::SCSetting setting) {
    co_await Connect::save(setting);
    leave();
}

}  // namespace Ashgrove::Game::Setting::Graphic

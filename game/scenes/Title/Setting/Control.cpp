#include "game/scenes/Title/Setting/Control.h"

#include "game/common/settings/preferences.h"
#include "game/features/setting/graphic/View.h"

namespace Ashgrove::Scenes::Title::Setting {

void Control::open() {
    const auto view = own(Game::Setting::Graphic::View::Create());
    view->onChangeQuality = Common::Context::SetGraphicsQuality;
    view->onClosed.add([this](int) {
        // The server learns of it when the player is logged in.
        Common::Static::GraphicSettingResult.set(int(Common::Context::GraphicsQuality()));
        leave();
    });
}

}  // namespace Ashgrove::Scenes::Title::Setting

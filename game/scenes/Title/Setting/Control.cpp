#include "game/scenes/Title/Setting/Control.h"

#include "game/common/static/preferences.h"
#include "game/features/setting/graphic/View.h"

namespace Ashgrove::Scenes::Title::Setting {

namespace Context = Common::Context;

void Control::OnStart() {
    if (!view_) view_ = Game::Setting::Graphic::View::Create();
}

void Control::StartControl() {
    view_->onChangeQuality = Context::SetGraphicsQuality;
    view_->onClosed = [this] {
        // The server learns of it when the player is logged in.
        Common::Static::GraphicSettingResult.set(int(Context::GraphicsQuality()));
        scene_->OnNextScene("");
    };
}

void Control::StopControl() {
    view_->onChangeQuality = {};
    view_->onClosed = {};
}

}  // namespace Ashgrove::Scenes::Title::Setting

#include "game/scenes/Setting/Control.h"

#include "game/common/connect/Connect.h"
#include "game/common/static/preferences.h"
#include "game/common/static/returns.h"
#include "game/common/sys/sound/bgm/Player.h"
#include "game/common/ui/HeaderButton.h"
#include "game/features/menu/BG.h"
#include "game/features/playerinfo/Model.h"
#include "game/features/setting/Connect.h"
#include "game/features/summoner/Voice.h"
#include "game/http/setting/messages.h"
#include "game/scenes/Download/Argument.h"
#include "game/scenes/Setting/View.h"

namespace Ashgrove::Scenes::Setting {

namespace Static = Common::Static;
using Sys::Scene::Attribute;

void Control::OnInit() {
    const uint32_t connect = scene_->addProgress(Scene::calcHash("connect"));
    Game::Connect::Request(this, Http::Setting::SettingRequest::Create(),
                           [this, connect](const std::shared_ptr<Http::Setting::SettingResponse>& reply) {
                               scene_->setDoneProgress(connect);
                               if (!reply || !reply->setting_data) return Static::ReturnTitle();
                               model_->setting_data = reply->setting_data;
                               // What was chosen before the login holds.
                               if (!Static::GraphicSettingResult.isSet()) return;
                               model_->setting_data->quality = Static::GraphicSettingResult.get();
                               Static::GraphicSettingResult.remove();
                           });
}

void Control::OnStart() {
    if (!model_->setting_data || view_) return;
    Sys::Sound::BGM::Player::Play("bgm_home", false);
    voice_ = Game::PlayerInfo::Model::User->gnd != 0 ? "female" : "male";
    Game::Summoner::Voice::AddCueSheet(voice_);
    Game::Menu::BG::Create();
    view_ = View::Create(*model_->setting_data);
    btnBack_ = Common::UI::ButtonBack::Create(&view_->node());
}

void Control::StartControl() {
    if (!view_) return;
    btnBack_->onClick = [this] { save(); };
    view_->onDownload = [this] {
        scene_->OnNextScene("Download", Attribute::Backable(Download::Argument{Download::Type::All}));
    };
    view_->onCacheClear = [] { Static::AskToClearCache("cache_clear_confirm_msg"); };
}

void Control::StopControl() {
    if (!view_) return;
    btnBack_->onClick = view_->onDownload = view_->onCacheClear = {};
}

void Control::destroyed() {
    if (voice_.empty()) return;
    Game::Menu::BG::Remove();
    Game::Summoner::Voice::RemoveCueSheet(voice_);
}

void Control::save() {
    scene_->enableBack = false;
    StopControl();
    Game::Setting::Connect::save(view_->SettingData(), engine::whileThere(this, [this] { scene_->OnNextScene(""); }));
}

}  // namespace Ashgrove::Scenes::Setting

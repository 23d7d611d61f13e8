#include "game/scenes/Setting/Control.h"

#include "game/common/static/preferences.h"
#include "game/common/static/returns.h"
#include "game/features/playerinfo/Model.h"
#include "game/features/setting/Connect.h"
#include "game/features/summoner/Voice.h"
#include "game/http/setting/messages.h"
#include "game/scenes/Download/Argument.h"
#include "game/scenes/Setting/View.h"

namespace Ashgrove::Scenes::Setting {

namespace Static = Common::Static;

Task<bool> Control::load() {
    const auto reply = co_await ask(Http::Setting::SettingRequest::Create());
    if (!reply) co_return false;
    setting_ = reply->setting_data;
    // What was chosen before the login holds.
    if (Static::GraphicSettingResult.isSet()) setting_->quality = Static::GraphicSettingResult.get();
    Static::GraphicSettingResult.remove();
    co_return true;
}

void Control::open() {
    frame({.music = "bgm_home", .background = Common::Background::menu, .title = "setting_title", .back = true});
    voice_ = Game::PlayerInfo::Model::User->gnd != 0 ? "female" : "male";
    Game::Summoner::Voice::AddCueSheet(voice_);
    view_ = own(View::Create(*setting_));
    view_->onDownload = [this] { act(saveAnd([this] { go("Download", Download::Argument{Download::Type::All}); })); };
    view_->onCacheClear = [this] { act(Static::askToClearCache("cache_clear_confirm_msg")); };
    backButton()->onClick = [this] { act(saveAnd([this] { leave(); })); };
}

void Control::end() { Game::Summoner::Voice::RemoveCueSheet(voice_); }

Routine Control::saveAnd(std::function<void()> goOn) {
    co_await Game::Setting::Connect::save(view_->SettingData());
    goOn();
}

}  // namespace Ashgrove::Scenes::Setting

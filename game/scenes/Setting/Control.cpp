/*
 * Runs the options screen from loading to saving. load() fetches the account's record, and open()
 * derives from it the settings to show, which stay in before_ for comparison with later ones. Both
 * the download and the back button leave through saveAnd(), while clearing the cache saves
 * nothing.
 */
#include "game/scenes/Setting/Control.h"

#include "engine/animation/Animator.h"
#include "engine/canvas/Button.h"
#include "game/common/scene/Catalogue.h"
#include "game/common/ways/returns.h"
#include "game/features/playerinfo/Model.h"
#include "game/features/setting/Connect.h"
#include "game/features/setting/options.h"
#include "game/features/summoner/Voice.h"
#include "game/scenes/Download/Argument.h"
#include "game/scenes/Setting/GameTabView.h"
#include "game/scenes/Setting/NotificationTabView.h"
#include "game/scenes/Setting/OtherTabView.h"
#include "game/scenes/Setting/SoundTabView.h"
#include "game/scenes/Setting/View.h"

namespace Ashgrove::Scenes::Setting {

Task<bool> Control::load() {
    account_ = co_await Game::Setting::Connect::load();
    co_return account_ != nullptr;
}

void Control::open() {
    frame({.music = "bgm_home", .background = Common::Background::menu, .title = "setting_title", .back = true});
    // A gnd of 0 gives the male voice, any other value the female one. The name is kept because
    // end() must remove the same cue sheet.
    voice_ = Game::PlayerInfo::Model::User->gnd != 0 ? "female" : "male";
    Game::Summoner::Voice::AddCueSheet(voice_);
    before_ = Common::Static::CreateFromPrefs(account_.get());
    view_ = own(View::Create(before_));
    view_->onDownload = [this] { act(saveAnd([this] { go(Download::Argument{Download::Type::All}); })); };
    view_->onCacheClear = [this] { act(Common::Static::askToClearCache("cache_clear_confirm_msg")); };
    backButton()->onClick = [this] { act(saveAnd([this] { leave(); })); };
}

void Control::end() { Game::Summoner::Voice::RemoveCueSheet(voice_); }

// The settings are stored locally only if the server's save succeeded. goOn runs either way, so a
// failed save doesn't hold the player here.
Routine Control::saveAnd(std::function<void()> goOn) {
    const auto now = view_->SettingData();
    if (co_await Game::Setting::Connect::save(*account_, before_, now)) Common::Static::SaveSetting(now);
    goOn();
}

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View, GameTabView, NotificationTabView, OtherTabView, SoundTabView>();
}

}  // namespace Ashgrove::Scenes::Setting

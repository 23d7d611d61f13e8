/*
 * Runs the title screen and the login that leads out of it. On opening, it builds the stage and
 * the view and ties the buttons to coroutines or other screens. The main path is start: it
 * registers an account if there is none, logs in, lets enter spread the reply over the session,
 * the HTTP manager and the services, waits for the master data, and hands over to goOn, which
 * picks the next scene. The order matters: enter reads the account that registAccount has saved,
 * and goOn runs only once the master data is installed.
 */
#include "game/scenes/Title/Control.h"

#include "engine/animation/Animator.h"
#include "engine/canvas/Button.h"
#include "engine/canvas/RawImage.h"
#include "engine/canvas/Text.h"
#include "engine/device/CrashReport.h"
#include "engine/device/Device.h"
#include "engine/templates/Template.h"
#include "engine/world/World.h"
#include "framework/ab/Manager.h"
#include "framework/common/Build.h"
#include "framework/common/server/ResCode.h"
#include "framework/text/Manager.h"
#include "framework/vavozura/tolvane/Manager.h"
#include "game/common/scene/Catalogue.h"
#include "game/common/session/Session.h"
#include "game/common/settings/identity.h"
#include "game/common/settings/language.h"
#include "game/common/settings/preferences.h"
#include "game/common/sound/bgm/Player.h"
#include "game/common/ui/dialog/agreesTo.h"
#include "game/common/ui/storeButton.h"
#include "game/common/ui/widgets.h"
#include "game/common/ways/Manager.h"
#include "game/common/ways/returns.h"
#include "game/features/chat/ChatManager.h"
#include "game/features/devillist/DevilBox.h"
#include "game/features/services/EventTrackerPluginManager.h"
#include "game/features/services/services.h"
#include "game/features/tutorial/battle.h"
#include "game/http/define/Tutorial.h"
#include "game/http/messages.h"
#include "game/scenes/Download/Argument.h"
#include "game/scenes/Drama/Argument.h"
#include "game/scenes/Facility/Argument.h"
#include "game/scenes/Home/Argument.h"
#include "game/scenes/Map/Argument.h"
#include "game/scenes/Naming/Argument.h"
#include "game/scenes/Society/Argument.h"
#include "game/scenes/Title/Setting/Control.h"
#include "game/scenes/Title/View.h"
#include "game/scenes/Title/basedata/Connect.h"

namespace Ashgrove::Scenes::Title {

using Files = ZORNFW::Ab::Manager;
using Sys::Scene::Attribute;
using ZORNFW::Text::Manager;
namespace Build = ZORNFW::Common::Build;
namespace Dialog = Common::UI::Dialog;
namespace Static = Common::Static;
namespace Step = Server::Define::Tutorial;
namespace Tracker = Common::EventTrackerPluginManager;

// Stops the services that enter starts after a login, so that they don't run on while nobody is
// logged in. Cached files tagged as drama voices are removed here too, if the player's setting
// asks for it.
Task<bool> Control::load() {
    Sys::Scene::Manager::Initialize();
    Sys::Plugin::stopServices();
    if (Static::DeleteVoiceAuto.get())
        for (const auto& voice : Files::GetDataTag(std::array{std::string("drama_voice")}))
            Files::RemoveCacheFile(*voice);
    co_return true;
}

void Control::open() {
    session = {};  // not before, since the last screen has shown it until now
    engine::Template::find("Prefabs/Title/title_stage")->create(&node());
    view_ = own(View::Create());
    // Each action is looked up when its button is tapped, so it is early enough to set them after
    // Create.
    view_->onClick = {
        .start = [this] { act(start()); },
        .accountTransfer = [this] { add(Transfer::Argument()); },
        .cacheClear = [this] { act(Static::askToClearCache("cache_clear_confirm_msg_title")); },
        .rule = [this] { add(Rule::Argument()); },
        .setting = [this] { add(Setting::Argument()); },
        .download = [this] { go(Download::Argument{Download::Type::All}); },
    };
}

// Kept apart from open because the account can change while the title stays loaded. The banner
// opened here is closed again in hide.
void Control::show() {
    view_->showAccount(Static::Account());  // a takeover brings another
    Sys::Sound::BGM::Player::Play("bgm_title", false);
    ZORNFW::VavoZura::Tolvane::Manager::Instance()->OpenBanner();
}

Routine Control::begin() {
    Static::returns().isReturnTitle = false;
    co_return;
}

void Control::hide() { ZORNFW::VavoZura::Tolvane::Manager::Instance()->CloseBanner(); }

// Reached through back, since the title has no earlier screen to return to; without the player's
// consent nothing happens.
Routine Control::askToQuit() {
    if (co_await agrees(Manager::GetText("title_back_msg"))) engine::World::current().quit();
}

// Into the game

Routine Control::start() {
    // Registration is tried only when no account is stored. If it fails there is nothing to log in
    // with, so the client goes back to its first step.
    if (Static::Account().empty() && !co_await registAccount()) co_return Static::ReturnInit();
    // Read again after registAccount, which may just have stored a new account.
    const std::string account = Static::Account();
    const auto reply = co_await ask(Http::LoginRequest::Create(account, Static::UUID(), Static::GetSecureID(account),
                                                               Build::version, Static::LanguageServerCode(),
                                                               Static::platform, engine::Device::current().country()));
    // With a new account the whole login starts over, and this call ends with it. If the player
    // declines or the registration fails, control falls through to the check below.
    if (reply.code == ZORNFW::Common::Server::ResCode::UUID_CHECK_FAILURE && co_await beginsAnew())
        co_return co_await start();
    if (!reply) co_return Static::ReturnInit();
    // Must come before the master data is loaded: it records the group names and sets the session
    // id.
    enter(*reply);
    // The player may go on with an old client.
    if (reply->latest_version != Build::version)
        co_await choice({.msg = Manager::GetText("game_app_version_up_msg"),
                         .buttons = {Dialog::Button::Close(), Common::UI::storeButton()},
                         .size = Dialog::Size::M});
    // Serves as the finished callback of the load. If a group can't be had it is never raised, so
    // goOn isn't reached and the player is led back to the first step instead.
    const engine::Signal<> hasMasterData;
    Game::BaseData::Connect::GetBaseDataStart(reply->basedata_version, hasMasterData);
    co_await hasMasterData.wait();
    co_await goOn(reply);
}

// The account has gone to another device, and waits there. What this one knows of it stays until there is a new one.
Task<bool> Control::beginsAnew() {
    // Declining returns before anything is saved, so the old account stays in place.
    if (!co_await agreesTo("title_moved_begin", GetText("title_moved_msg"))) co_return false;
    co_return co_await registAccount();
}

Task<bool> Control::registAccount() {
    const auto reply = co_await ask(Http::RegistAccountRequest::Create(
        Static::platform, engine::Device::current().country(), Static::LanguageServerCode()));
    // The reply is tested first, since a failed one has no fields to read. The flag is true only
    // if the account was also stored, and it lasts until enter uses it.
    isRegistAccount_ = reply && Static::SaveAccount(reply->account_id, reply->uuid, reply->transfer_id);
    co_return isRegistAccount_;
}

// Spreads the login reply over the shared state. It runs before the first request for master data
// and before the next scene is chosen.
void Control::enter(const Http::LoginResponse& reply) {
    Game::BaseData::Connect::SaveBaseDataVersionType(reply.basedata_version);
    Manager::SetSystemData("user_name", Manager::Literal(reply.user_name));
    Manager::SetSystemData("rank_name", reply.rank_name);

    ZORNFW::Http::Manager::AccountEncryptKey = Static::Account();
    ZORNFW::Http::Manager::SessionID = reply.sid;
    // The title view compares this with the current rule version to decide which start button to
    // show, so a login counts as accepting the rules.
    Static::RuleVersion.set(Manager::GetText("rule_ver"));
    // Replaces the whole session, so members not named here fall back to their defaults. The locks
    // are copied from the old session before the assignment overwrites it.
    session = {.isLogin = true,
               .TutorialPrefix = reply.tutorial_prefix,
               .igt_list = reply.igt_list,
               .tipsLv = reply.tips_lv,
               .locks = session.locks,  // this reply has told them
               .devilBox = std::make_shared<Game::DevilBox>(reply.devil_num, reply.capacity_up),
               .login_bonus_ts = reply.login_bonus_ts};
    // Set only after the assignment above, which would otherwise discard these values with the old
    // user.
    session.user->usr_id = reply.user_id;
    session.user->gnd = reply.gnd;

    engine::CrashReport::current().set("user", std::to_string(reply.user_id));
    Sys::Plugin::startServices(Static::Account());
    Tracker::SetCustomerUserID(reply.user_id);
    // Reading and clearing the flag in one step reports a new account once; a later login from
    // this screen doesn't count it again.
    if (std::exchange(isRegistAccount_, false)) Tracker::TrackEvent(Tracker::Event::AccountRegistry);
}

// Chooses the scene after login by the tutorial step. The reply is held by shared pointer, so it
// stays alive while the coroutine waits.
Routine Control::goOn(std::shared_ptr<const Http::LoginResponse> player) {
    Sys::Chat::ChatManager::StartChat();
    Sys::Chat::ChatManager::Pause(true);
    // Takes precedence over the tutorial step. It is emptied before it is called, so it serves a
    // single login.
    if (const auto elsewhere = std::exchange(afterLogin, {})) co_return elsewhere();
    switch (player->tutorial_step) {
        case Step::INPUT_NAME: {
            // Built first because the drama takes it as its next scene: the story plays, then the
            // player enters a name. With a prefix of "intro_" the path would be "intro_001".
            const auto naming = Attribute::NoReturnFade(Naming::Argument{player->rand_names});
            naming->unload = true;
            co_return change(
                Attribute::NoReturnFade(Drama::Argument{.path = player->tutorial_prefix + "001", .next = naming}));
        }
        case Step::BATTLE: {
            // Lives in this coroutine's frame, which stays suspended at the wait, so the signal
            // remains valid during the battle. Only a failure resumes the code here.
            const engine::Signal<> failed;
            Game::Tutorial::enterBattle(player->tutorial_quest_id, player->tutorial_quest_name, failed);
            co_await failed.wait();
            co_return Static::ReturnInit();
        }
        case Step::MAP:
            co_return change(Attribute::NoReturn(Map::Argument{.is_tutorial = true}));
        case Step::FACILITY:
            co_return change(Attribute::NoReturn(Facility::Argument{.is_tutorial = true}));
        case Step::SOCIETY:
            co_return change(Attribute::NoReturn(Society::Argument{.is_tutorial = true}));
        // Opens the same scene as the FACILITY step, but with is_tutorial_next set as well, which
        // tells the two cases apart.
        case Step::FINISH:
            co_return change(Attribute::NoReturn(Facility::Argument{.is_tutorial = true, .is_tutorial_next = true}));
        // Any step not listed above leads to Home.
        default:
            change(Attribute::NoReturnFade(Home::Argument{.is_after_login = true}));
    }
}

void list(Catalogue& all) {
    all.screen<Control>();
    all.screen<Setting::Control>();
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::Title

#include "game/scenes/Title/Control.h"

#include "engine/device/CrashReport.h"
#include "engine/device/Device.h"
#include "engine/templates/Template.h"
#include "engine/world/World.h"
#include "framework/ab/Manager.h"
#include "framework/common/Build.h"
#include "framework/text/Manager.h"
#include "framework/vavozura/tolvane/Manager.h"
#include "game/common/EventTrackerPluginManager.h"
#include "game/common/connect/Connect.h"
#include "game/common/context/session.h"
#include "game/common/static/identity.h"
#include "game/common/static/language.h"
#include "game/common/static/preferences.h"
#include "game/common/static/returns.h"
#include "game/common/static/session.h"
#include "game/common/sys/scene/Manager.h"
#include "game/common/sys/sound/bgm/Player.h"
#include "game/common/ui/dialog/Control.h"
#include "game/common/ui/widgets.h"
#include "game/features/basedata/Connect.h"
#include "game/features/chat/ChatManager.h"
#include "game/features/devillist/Model.h"
#include "game/features/playerinfo/Model.h"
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
#include "game/scenes/Title/View.h"

namespace Ashgrove::Scenes::Title {

using Files = ZORNFW::Ab::Manager;
using Sys::Scene::Attribute;
using ZORNFW::Text::Manager;
namespace Build = ZORNFW::Common::Build;
namespace Context = Common::Context;
namespace Dialog = Common::UI::Dialog;
namespace Static = Common::Static;
namespace Step = Server::Define::Tutorial;
namespace Tracker = Common::EventTrackerPluginManager;

void Scene::OnBackScene() { control_->askToQuit(); }

void Control::OnInit() {
    Sys::Scene::Manager::Initialize();
    Context::isLogin = false;
    Sys::Plugin::stopServices();
    if (Static::DeleteVoiceAuto.get())
        for (const auto& voice : Files::GetDataTag(std::array{std::string("drama_voice")}))
            Files::RemoveCacheFile(*voice);
}

void Control::OnStart() {
    Sys::Sound::BGM::Player::Play("bgm_title", false);
    if (view_) return;
    engine::Template::find("Prefabs/Title/title_stage")->create(&node());
    view_ = View::Create(Static::Account());
    ZORNFW::VavoZura::Tolvane::Manager::Instance()->OpenBanner();
}

void Control::OnEnd() { ZORNFW::VavoZura::Tolvane::Manager::Instance()->CloseBanner(); }

void Control::StartControl() {
    Static::isReturnTitle = false;
    view_->onClick = {
        .start = [this] { Static::Account().empty() ? registAccount() : login(); },
        .accountTransfer = [this] { scene_->OnAddScene("Transfer"); },
        .cacheClear = [] { Static::AskToClearCache("cache_clear_confirm_msg_title"); },
        .rule = [this] { scene_->OnAddScene("Rule"); },
        .setting = [this] { scene_->OnAddScene("Title.Setting"); },
        .download =
            [this] { scene_->OnNextScene("Download", Attribute::Backable(Download::Argument{Download::Type::All})); },
    };
}

void Control::StopControl() { view_->onClick = {}; }

// Into the game

void Control::registAccount() {
    StopControl();
    Game::Connect::Request(this,
                           Http::RegistAccountRequest::Create(Static::platform, engine::Device::current().country(),
                                                              Static::LanguageServerCode()),
                           [this](const std::shared_ptr<Http::RegistAccountResponse>& reply) {
                               if (!reply || !Static::SaveAccount(reply->account_id, reply->uuid, reply->transfer_id))
                                   return Static::ReturnInit();
                               isRegistAccount_ = true;
                               login();
                           });
}

void Control::login() {
    StopControl();
    const std::string account = Static::Account();
    Game::Connect::Request(
        this,
        Http::LoginRequest::Create(account, Static::UUID(), Static::GetSecureID(account), Build::version,
                                   Static::LanguageServerCode(), Static::platform, engine::Device::current().country()),
        [this](const std::shared_ptr<Http::LoginResponse>& reply) {
            if (!reply) return Static::ReturnInit();
            if (reply->sid.empty())
                return Common::UI::showError(Manager::GetText("common_connect_clienterror"), 0, {}, Static::ReturnInit);
            loginData_ = reply;
            enter(*reply);
            if (reply->latest_version == Build::version)
                loadMasterData();
            else
                askForUpdate();
        });
}

void Control::enter(const Http::LoginResponse& reply) {
    Game::BaseData::Connect::SaveBaseDataVersionType(reply.basedata_version);
    Manager::SetSystemData("user_name", Manager::Literal(reply.user_name));
    Manager::SetSystemData("rank_name", reply.rank_name);
    Game::PlayerInfo::Model::User->gnd = reply.gnd;
    Game::PlayerInfo::Model::UpdateUserID(reply.user_id);

    ZORNFW::Http::Manager::AccountEncryptKey = Static::Account();
    ZORNFW::Http::Manager::SessionID = reply.sid;
    Static::UserID = reply.user_id;
    Static::TutorialPrefix = reply.tutorial_prefix;
    Static::RuleVersion.set(Manager::GetText("rule_ver"));

    Context::tipsLv = reply.tips_lv;
    Context::igt_list = reply.igt_list;
    Context::capacity_up = reply.capacity_up;
    Context::login_bonus_ts = reply.login_bonus_ts;
    Game::DevilList::Model::SetOwnDevilNum(reply.devil_num);
    Context::isLogin = true;

    engine::CrashReport::current().set("user", std::to_string(reply.user_id));
    Sys::Plugin::startServices(Static::Account());
    Tracker::SetCustomerUserID(reply.user_id);
    if (std::exchange(isRegistAccount_, false)) Tracker::TrackEvent(Tracker::Event::AccountRegistry);
}

// The player may go on with the old client.
void Control::askForUpdate() {
    Dialog::Control::Open({.msg = Manager::GetText("game_app_version_up_msg"),
                           .buttons = {Dialog::Button::Close(),
                                       {.size = Common::UI::ButtonCommon::Size::Medium,
                                        .color = Common::UI::ButtonCommon::Color::Yellow,
                                        .text = Manager::GetText("common_store"),
                                        .onClick = [] { engine::Device::current().open(Static::StoreURL); },
                                        .isClose = false}},
                           .size = Dialog::Size::M,
                           .closed = engine::whileThere(this, [this](int) { loadMasterData(); })});
}

void Control::loadMasterData() {
    Game::BaseData::Connect::GetBaseDataStart(loginData_->basedata_version,
                                              engine::whileThere(this, [this] { goOn(); }));
}

void Control::goOn() {
    Sys::Chat::ChatManager::StartChat();
    Sys::Chat::ChatManager::Pause(true);
    if (const auto elsewhere = std::exchange(Scene::afterLogin, {})) return elsewhere();
    const Http::LoginResponse& player = *loginData_;
    switch (player.tutorial_step) {
        case Step::INPUT_NAME: {
            const auto naming = Attribute::NoReturnFade(Naming::Argument{player.rand_names});
            naming->unload = true;
            return scene_->OnNextScene(
                "Drama", Attribute::NoReturnFade(Drama::Argument{
                             .path = player.tutorial_prefix + "001", .nextId = "Naming", .nextAttr = naming}));
        }
        case Step::BATTLE:
            return Game::Tutorial::enterBattle(player.tutorial_quest_id, player.tutorial_quest_name,
                                               Static::ReturnInit);
        case Step::MAP:
            return scene_->OnNextScene("Map", Attribute::NoReturn(Map::Argument{.is_tutorial = true}));
        case Step::FACILITY:
            return scene_->OnNextScene("Facility", Attribute::NoReturn(Facility::Argument{.is_tutorial = true}));
        case Step::SOCIETY:
            return scene_->OnNextScene("Society", Attribute::NoReturn(Society::Argument{.is_tutorial = true}));
        case Step::FINISH:
            return scene_->OnNextScene(
                "Facility", Attribute::NoReturn(Facility::Argument{.is_tutorial = true, .is_tutorial_next = true}));
        default:
            scene_->OnNextScene("Home", Attribute::NoReturnFade(Home::Argument{.is_after_login = true}));
    }
}

// The other commands

void Control::askToQuit() {
    auto buttons = Dialog::Button::OkCancel();
    buttons[1].onClick = [] { engine::World::current().quit(); };
    Dialog::Control::Open(
        {.msg = Manager::GetText("title_back_msg"), .buttons = std::move(buttons), .size = Dialog::Size::S});
}

}  // namespace Ashgrove::Scenes::Title

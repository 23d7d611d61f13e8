#include "game/scenes/Init/Control.h"

#include "engine/device/CrashReport.h"
#include "engine/device/Device.h"
#include "framework/ab/Exception.h"
#include "framework/ab/Manager.h"
#include "framework/common/Build.h"
#include "framework/text/Manager.h"
#include "game/common/connect/Connect.h"
#include "game/common/context/session.h"
#include "game/common/static/identity.h"
#include "game/common/static/language.h"
#include "game/common/static/returns.h"
#include "game/common/static/service.h"
#include "game/common/static/session.h"
#include "game/common/sys/sound/bgm/Player.h"
#include "game/common/sys/sound/se/Player.h"
#include "game/common/sys/sound/voice/Player.h"
#include "game/common/ui/dialog/Control.h"
#include "game/common/ui/widgets.h"
#include "game/features/services/services.h"
#include "game/http/load/messages.h"
#include "game/http/messages.h"

namespace Ashgrove::Scenes::Init {

using Files = ZORNFW::Ab::Manager;
using ZORNFW::Text::Manager;
namespace Build = ZORNFW::Common::Build;
namespace Context = Common::Context;
namespace Static = Common::Static;
namespace Dialog = Common::UI::Dialog;

namespace {

// What the scene waits for
const uint32_t getUrl = Scene::calcHash("GetUrl"), loadInfo = Scene::calcHash("LoadInfo"), ab = Scene::calcHash("ab");

const char* reason(const std::exception& error) {
    using enum ZORNFW::Ab::Exception::Code;
    const auto* failure = dynamic_cast<const ZORNFW::Ab::Exception*>(&error);
    if (failure && failure->code == Parse) return "common_ab_parse";
    if (failure && failure->code == Version) return "common_ab_version";
    return "common_connect_failed";
}

}  // namespace

void Control::OnInit() {
    Context::isLogin = false;
    Files::UnloadAll();
    Files::Clear();
    Sys::Sound::SE::Player::Clear();
    Sys::Sound::BGM::Player::Clear();
    Sys::Sound::Voice::Player::Clear();
    Sys::Plugin::stopServices();
    Sys::Plugin::connectServices();

    for (const uint32_t step : {getUrl, loadInfo, ab}) scene_->addProgress(step);
    requestDirectory();
}

void Control::requestDirectory() {
    Game::Connect::Request(this,
                           Http::GetUrlRequest::Create(Build::version, Static::platform, Static::LanguageServerCode(),
                                                       Build::bundleIdentifier),
                           [this](const std::shared_ptr<Http::GetUrlResponse>& directory) {
                               if (!directory) return requestDirectory();
                               if (directory->base_data_url.empty() || directory->asset_bundle_url.empty())
                                   return Common::UI::showError(
                                       Manager::GetText("common_connect_clienterror"), 0, {},
                                       engine::whileThere(this, [this] { requestDirectory(); }));
                               enter(*directory);
                               requestLoadInfo();
                               loadCatalogue();
                           });
}

void Control::enter(const Http::GetUrlResponse& directory) {
    using Servers = ZORNFW::Http::Manager;
    Static::ServerID = directory.server_id;
    Servers::SetServerRoot("sim", directory.base_data_url);
    Servers::SetServerRoot("chat", directory.chat_url);
    Files::Initialize(directory.asset_bundle_url, directory.asset_bundle_version, Static::LanguageAssetBundleCode());
    Static::WebURL = directory.web_url;
    Static::StoreURL = directory.store_url;
    Static::ServerRevision = directory.sv_revision;
    Static::ServerBranch = directory.sv_branch;
    isVersionUp_ = directory.is_need_version_up != 0;

    auto& report = engine::CrashReport::current();
    report.set("Simサーバー", directory.base_data_url);
    report.set("Chatサーバー", directory.chat_url);
    report.set("サーバーリビジョン", directory.sv_revision);
    scene_->setDoneProgress(getUrl);
}

void Control::requestLoadInfo() {
    Game::Connect::Request(this, Http::Load::LoadInfoRequest::Create(Static::LanguageServerCode()),
                           [this](const std::shared_ptr<Http::Load::LoadInfoResponse>& info) {
                               if (!info) return requestLoadInfo();
                               Context::loadDevils = info->devils;
                               Context::tips = info->tips;
                               scene_->setDoneProgress(loadInfo);
                           });
}

void Control::loadCatalogue() {
    const auto failed = [this](const std::string&, const auto&, const std::exception& error) {
        // The servers may have moved on meanwhile, so the way to them is asked for, too.
        Common::UI::showError(Manager::GetText(reason(error)), 0, {},
                              engine::whileThere(this, [this] { requestDirectory(); }));
    };
    Files::LoadInitializeData(true, engine::whileThere(this, [this] { scene_->setDoneProgress(ab); }),
                              engine::whileThere(this, failed));
}

void Control::StartControl() {
    Static::isReturnInit = false;
    if (isVersionUp_)
        askForUpdate();
    else
        scene_->OnNextScene("Download", Sys::Scene::Attribute::NoReturnNoAnim());
}

// There is no other way on, so the question comes back when the player puts it away.
void Control::askForUpdate() {
    Dialog::Control::Open({.msg = Manager::GetText("common_app_version_up_msg"),
                           .buttons = {{.size = Common::UI::ButtonCommon::Size::Medium,
                                        .color = Common::UI::ButtonCommon::Color::Yellow,
                                        .text = Manager::GetText("common_store"),
                                        .onClick = [] { engine::Device::current().open(Static::StoreURL); },
                                        .isClose = false}},
                           .size = Dialog::Size::S,
                           .closed = engine::whileThere(this, [this](int) { askForUpdate(); })});
}

}  // namespace Ashgrove::Scenes::Init

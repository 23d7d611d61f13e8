/*
 * Brings the client to a fresh state and connects it to its servers. load() drops the files and
 * sounds in memory, asks for the directory of servers, then fetches the load info and the file
 * catalogue side by side. enter() spreads the directory's answer over the shared settings that
 * later requests read. begin() holds the player back if the client is too old, and otherwise moves
 * on to Download.
 */
#include "game/scenes/Init/Control.h"

#include "engine/device/CrashReport.h"
#include "framework/ab/Exception.h"
#include "framework/ab/Manager.h"
#include "framework/common/Build.h"
#include "framework/text/Manager.h"
#include "game/common/scene/Catalogue.h"
#include "game/common/session/Session.h"
#include "game/common/settings/identity.h"
#include "game/common/settings/language.h"
#include "game/common/settings/servers.h"
#include "game/common/settings/service.h"
#include "game/common/sound/bgm/Player.h"
#include "game/common/sound/se/Player.h"
#include "game/common/sound/voice/Player.h"
#include "game/common/ui/dialog/questions.h"
#include "game/common/ui/storeButton.h"
#include "game/common/ui/widgets.h"
#include "game/common/ways/returns.h"
#include "game/features/load/loadInfo.h"
#include "game/features/services/services.h"
#include "game/http/load/messages.h"
#include "game/http/messages.h"
#include "game/scenes/Download/Argument.h"

namespace Ashgrove::Scenes::Init {

using Files = ZORNFW::Ab::Manager;
using ZORNFW::Text::Manager;
namespace Build = ZORNFW::Common::Build;
namespace Static = Common::Static;
namespace Dialog = Common::UI::Dialog;

namespace {

Routine tellError(const char* key) { return Common::UI::showError(Manager::GetText(key), 0); }

// Picks the text key for a failed catalogue. The cast gives null for an exception of another type,
// which then gets the general connection message, as do file errors with other codes.
const char* reason(const std::exception& error) {
    using enum ZORNFW::Ab::Exception::Code;
    const auto* failure = dynamic_cast<const ZORNFW::Ab::Exception*>(&error);
    if (failure && failure->code == Parse) return "common_ab_parse";
    if (failure && failure->code == Version) return "common_ab_version";
    return "common_connect_failed";
}

}  // namespace

// Has no path that returns false: the directory, the load info and the catalogue are each asked
// for until they arrive.
Task<bool> Control::load() {
    session.isLogin = false;
    Files::UnloadAll();
    Files::Clear();
    Sys::Sound::SE::Player::Clear();
    Sys::Sound::BGM::Player::Clear();
    Sys::Sound::Voice::Player::Clear();
    Sys::Plugin::stopServices();
    Sys::Plugin::connectServices();

    // Has to finish first, because enter() sets the server addresses and initializes Files, and
    // loadCatalogue() loads from there.
    co_await requestDirectory();
    // Runs beside the catalogue to save time. The last loop below waits for it, so loadDevils and
    // tips are filled before load() ends.
    const engine::RunningRoutine info = run(requestLoadInfo());
    // When the list of files can't be had, the servers may have moved on, so the way to them is asked for again.
    while (!co_await loadCatalogue()) co_await requestDirectory();
    while (info.isRunning()) co_await engine::nextFrame;
    co_return true;
}

Routine Control::requestDirectory() {
    Answer<Http::GetUrlResponse> directory;
    while (!directory)
        directory = co_await ask(Http::GetUrlRequest::Create(Build::version, Static::platform,
                                                             Static::LanguageServerCode(), Build::bundleIdentifier));
    enter(*directory);
}

// Runs again each time the directory is asked for anew, so a changed address replaces the earlier
// one.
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
    // Only noted here; begin() acts on it once loading is over.
    isVersionUp_ = directory.is_need_version_up != 0;

    auto& report = engine::CrashReport::current();
    // Crash reports carry the server addresses and revision, so that a crash can be matched to the
    // servers in use.
    report.set("Simサーバー", directory.base_data_url);
    report.set("Chatサーバー", directory.chat_url);
    report.set("サーバーリビジョン", directory.sv_revision);
}

Routine Control::requestLoadInfo() {
    Answer<Http::Load::LoadInfoResponse> info;
    while (!info) info = co_await ask(Http::Load::LoadInfoRequest::Create(Static::LanguageServerCode()));
    Common::Context::loadDevils = info->devils;
    Common::Context::tips = info->tips;
}

Task<bool> Control::loadCatalogue() {
    // Turns the two callbacks into one result to wait for: null for success, otherwise the key of
    // the message to show.
    const engine::Signal<const char*> failure;
    Files::LoadInitializeData(
        true, [failure] { failure(nullptr); },
        [failure](const std::string&, const auto&, const std::exception& error) { failure(reason(error)); });
    const char* why = co_await failure.wait();
    // The message is awaited before false is returned, so load() does not ask for the directory
    // again until it is done.
    if (why) co_await tellError(why);
    co_return !why;
}

Routine Control::begin() {
    // Both requests to return are cleared on arrival, since this screen is where they lead.
    Static::returns().isReturnTitle = Static::returns().isReturnInit = false;
    // There is no other way on, so the question comes back when the player puts it away.
    while (isVersionUp_)
        co_await choice({.msg = Manager::GetText("common_app_version_up_msg"),
                         .buttons = {Common::UI::storeButton()},
                         .size = Dialog::Size::S});
    // Reached only when isVersionUp_ is false. Nothing in the loop above changes it, so an
    // outdated client stays at the question.
    change(Attribute::NoReturnNoAnim(Download::Argument()));
}

void list(Catalogue& all) { all.screen<Control>(); }

}  // namespace Ashgrove::Scenes::Init

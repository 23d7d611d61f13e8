/*
 * Error dialogs are opened with a result code, and each test checks which scene the game is in
 * once the player has dealt with them. A coroutine waits for the dialog and notes its answer in
 * calls; after() joins that note to the name of the current scene. The session and
 * Static::returns() lie outside the fixture, so the tests set them by hand.
 */
#include "game/common/connect/DialogError.h"

#include "engine/device/Device.h"
#include "framework/common/server/ResCode.h"
#include "framework/scene/Manager.h"
#include "game/common/session/Session.h"
#include "game/common/settings/release.h"
#include "game/common/settings/servers.h"
#include "game/common/ui/dialog/questions.h"
#include "game/common/ways/Fade.h"
#include "game/common/ways/returns.h"
#include "tests/game/Interface.h"

using namespace Ashgrove::Common;
using Scenes = ZORNFW::Scene::Manager;
using testing::ElementsAre;

namespace {

// Notes the addresses and reports success, so nothing is really opened.
struct Browser : engine::Device {
    std::vector<std::string> opened;
    bool open(const std::string& address) override {
        opened.push_back(address);
        return true;
    }
};

struct DialogErrorTest : testing::Test, tests::Interface {
    DialogErrorTest() {
        // Any scene name gets the same bare scene, as only the name of the current one is checked.
        const auto make = [](const std::string&, const auto&) { return std::make_shared<ZORNFW::Scene::Base>(); };
        engine::Node::create("scenes")->add<Scenes>();
        ZORNFW::Scene::Verbose::Enabled = false;
        Scenes::Initialize(
            {{"Shop", make}, {"Init", make}, {"Title", make}},
            ZORNFW::uGUI::Manager::Create<Fade>("Prefabs/Common/fade", {.layer = ZORNFW::uGUI::Layer::Debug}));
        Scenes::BootScene("Shop");
        player.wait(0.5f);
        Static::StoreURL = "https://store.example/";
    }
    void open(int code) { Ashgrove::outliveScreens(hear(code)); }
    engine::Routine hear(int code) {
        co_await UI::DialogError::Open("trouble", code);
        calls += "answered ";
    }
    std::string after() {
        player.wait(1.5f);
        // The exchange empties calls, so the next case starts with no old answer.
        return std::exchange(calls, "") + Scenes::CurrentScene()->sceneName();
    }

    Browser browser;
    std::string calls;
};

TEST_F(DialogErrorTest, LeadsToWhereTheGameCanGoOn) {
    using namespace ZORNFW::Common::Server::ResCode;
    // The session timeout leads to the title only for a player who is logged in; otherwise the
    // game stays in the shop.
    const std::tuple<int, bool, const char*, const char*> cases[] = {
        {0, true, "閉じる", "answered Shop"},
        {SESSION_TIMEOUT, false, "閉じる", "answered Shop"},
        {SESSION_TIMEOUT, true, "閉じる", "answered Title"},
        {DATA_VERSION_UPDATE, false, "閉じる", "answered Init"},
        {MAINTENANCE_NOW, false, "最初から", "answered Init"},
        {CLIENT_VERSION_UPDATE, false, "ストアへ", "answered Init"},
    };
    for (const auto& [code, isLogin, button, expected] : cases) {
        // The case before may have ended in Title or Init, so each one goes back to Shop first and
        // waits for the change.
        Scenes::ChangeSceneAttribute("Shop", std::make_shared<ZORNFW::Scene::Attribute>());
        player.wait(1.5f);
        Ashgrove::session.isLogin = isLogin;
        Static::returns() = {};
        open(code);
        player.tap(button);
        EXPECT_EQ(after(), expected) << code;
    }
    // The last case left the game in Init and logged out, so this timeout changes no scene, and
    // the back key serves as an answer.
    open(SESSION_TIMEOUT);
    player.wait(0.5f);
    player.back();
    EXPECT_EQ(after(), "answered Init");
    Ashgrove::session.isLogin = false;
    // Of all the codes above, only the client update opened the store, and only once.
    EXPECT_THAT(browser.opened, ElementsAre("https://store.example/"));

    Static::returns() = {};
    open(0);
    player.find("閉じる");
    Static::ReturnTitle();
    // A return to the title from elsewhere must also end the wait for the dialog, or "answered "
    // would be absent.
    EXPECT_EQ(after(), "answered Title") << "with the dialog still open";
}

TEST_F(DialogErrorTest, ShowsTheOfficialSiteAsOftenAsWanted) {
    open(ZORNFW::Common::Server::ResCode::MAINTENANCE_NOW);
    player.tap("公式サイト");
    player.tap("公式サイト");
    // No "answered " here: the button for the site leaves the dialog open, which is why it can be
    // tapped twice.
    EXPECT_EQ(after(), "Shop");
    const std::string site(Settings::officialUrlJapanese);
    EXPECT_THAT(browser.opened, ElementsAre(site, site));
}

}  // namespace

/*
 * Runs the client's network side against a game server that the fixture starts itself, with
 * callbacks in place of indicators, dialogs and scene changes. A test usually logs in, then asks
 * for replies or loads base data; these helpers send a request and step the world until its
 * callback has run. Logging in has to come first for messages that need the account, since it sets
 * the server's address and the encryption key.
 */
#pragma once

#include <gmock/gmock.h>

#include <optional>
#include <thread>

#include "engine/assets/Resources.h"
#include "engine/base/files.h"
#include "engine/device/Folders.h"
#include "engine/device/HttpExchange.h"
#include "engine/device/Preferences.h"
#include "engine/world/World.h"
#include "framework/common/Build.h"
#include "framework/scene/Manager.h"
#include "framework/text/Manager.h"
#include "framework/time/Manager.h"
#include "game/common/connect/Connect.h"
#include "game/common/connect/Manager.h"
#include "game/common/labels/textTable.h"
#include "game/common/settings/identity.h"
#include "game/common/ui/widgets.h"
#include "game/common/ways/Manager.h"
#include "game/common/ways/returns.h"
#include "game/http/messages.h"
#include "game/scenes/Title/basedata/Connect.h"
#include "server/Game.h"
#include "server/Server.h"
#include "tests/support/TemporaryFolder.h"

namespace Ashgrove::Http {

namespace Connect = Ashgrove::Game::Connect;
namespace BaseData = Ashgrove::Game::BaseData::Connect;
namespace Static = Ashgrove::Common::Static;
using Servers = ZORNFW::Http::Manager;

// A client without screens, whose player reads and closes every dialog at once.
class Client : public testing::Test {
protected:
    Client() {
        engine::HttpExchange::trust(server.certificate());
        // Cookies outlast a fixture, so a session from an earlier test would otherwise be sent
        // along.
        engine::HttpExchange::clearCookies();
        addMessages(server, game);
        ZORNFW::Http::Request::waitTime = 0;
        engine::Resources::mountContent("content");
        ZORNFW::Text::Manager::SetJson(Static::clientTexts("Ja"));
        // Goes up and down with the indicator and is back at zero once nothing is pending, which
        // is what ask waits for.
        Common::UI::startIndicator = [this] { ++waiting; };
        Common::UI::stopIndicator = [this] { --waiting; };
        Common::UI::showError = [this](const std::string& message, int code) {
            dialogs.push_back(message);
            // A test that provokes an error has to set expectedCode beforehand. The empty routine
            // returned below closes the dialog at once.
            EXPECT_EQ(code, expectedCode);
            return engine::Routine();
        };
        Sys::Scene::Manager::onChange = [this](const auto& way) { scenes.push_back(way->to); };
        start();
    }
    ~Client() override {
        // These callbacks are static and point into this fixture, so they are taken back before it
        // is gone.
        Common::UI::startIndicator = Common::UI::stopIndicator = {};
        Common::UI::showError = {};
        Sys::Scene::Manager::onChange = {};
    }

    // The client is opened, for the first time or again.
    void start() {
        // The old world goes before the new one is built, so the two don't overlap. The
        // preferences are opened from the same path again, as on a device where the app is
        // restarted.
        world.reset();
        world.emplace();
        preferences.reset();
        preferences.emplace(folder.path / "preferences.xml");
        const auto managers = engine::Node::create("managers");
        managers->add<ZORNFW::Common::Time::Manager>();
        managers->add<Servers>();
        managers->add<Common::Context::Manager>();
        engine::Node::create("scenes")->add<ZORNFW::Scene::Manager>();
        Servers::SetServerRoot("root", server.root() + "/socialsv/");
    }

    // Steps frames in real time until this holds.
    template <class Condition>
    void await(Condition condition) {
        // Real sleep gives the server time to answer. 5000 frames of at least a millisecond make
        // five seconds or more before the test fails.
        for (int frame = 0; !condition() && frame < 5000; ++frame) {
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
            world->step(0.001f);
        }
        ASSERT_TRUE(condition());
    }
    // Null when the server refuses.
    template <class Message, class... Values>
    std::shared_ptr<typename Message::ReplyType> ask(const Values&... values) {
        std::shared_ptr<typename Message::ReplyType> answer;
        int calls = 0;
        // The callback writes to local variables by reference, so this function must not return
        // before it has run; await sees to that.
        Connect::Request(Message::Create(values...), [&](const auto& reply, int code, const std::string&) {
            answer = reply;
            lastCode = code;
            ++calls;
        });
        await([&] { return calls > 0 && waiting == 0; });
        // One more frame, so that a callback that came twice would show in the count below.
        world->step(0.001f);
        EXPECT_EQ(calls, 1);
        return answer;
    }

    // The directory comes first, as its reply names the server that the later messages go to. An
    // account is registered just when none is saved, so logging in after another start uses the
    // same one. Returns null when the login is refused, and then leaves the encryption key as it
    // was.
    std::shared_ptr<LoginResponse> logIn(int language = 0) {
        const auto directory = ask<GetUrlRequest>(ZORNFW::Common::Build::version, 2, language, "com.orvane.fenmoor");
        Static::ServerID = directory->server_id;
        Servers::SetServerRoot("sim", directory->base_data_url);
        EXPECT_EQ(directory->is_need_version_up, 0);
        if (Static::Account().empty()) {
            const auto account = ask<RegistAccountRequest>(2, "JP", language);
            EXPECT_TRUE(Static::SaveAccount(account->account_id, account->uuid, account->transfer_id));
        }
        const auto login = ask<LoginRequest>(Static::Account(), Static::UUID(), Static::GetSecureID(Static::Account()),
                                             ZORNFW::Common::Build::version, language, 2, "JP");
        if (login) Servers::AccountEncryptKey = Static::Account();
        return login;
    }
    // Whether all groups came, rather than a way back to the first step.
    bool load(const Array<SCBDVersion>& groups) {
        bool finished = false;
        BaseData::GetBaseDataStart(groups, [&] { finished = true; });
        // A scene change ends the wait, too, so scenes must be empty when load is called; an entry
        // left from before would end it at once.
        await([&] { return finished || !scenes.empty(); });
        return finished;
    }
    int downloads() const { return server.count("GetBaseData.do"); }

    // Members are destroyed from the last to the first: the world and the preferences go before
    // the server, and the folder that they keep their files in goes last.
    TemporaryFolder folder;
    engine::Folders folders{folder.path};
    GameServer::Game game{"content"};
    GameServer::Server server{{.folder = folder.path}};
    std::optional<engine::World> world;
    std::optional<engine::Preferences> preferences;
    int waiting = 0, lastCode = 0, expectedCode = 0;
    std::vector<std::string> dialogs, scenes;
};

}  // namespace Ashgrove::Http

#pragma once

#include <gmock/gmock.h>

#include <chrono>
#include <fstream>
#include <iostream>
#include <thread>

#include "app/start.h"
#include "engine/base/Pace.h"
#include "engine/base/log.h"
#include "engine/canvas/Button.h"
#include "engine/canvas/Text.h"
#include "engine/device/Device.h"
#include "engine/device/Folders.h"
#include "engine/device/HttpExchange.h"
#include "engine/device/Preferences.h"
#include "engine/window/Application.h"
#include "framework/http/Manager.h"
#include "framework/scene/Manager.h"
#include "framework/text/Manager.h"
#include "game/battle/skip.h"
#include "game/common/connect/Connect.h"
#include "game/common/session/Session.h"
#include "game/common/settings/preferences.h"
#include "game/common/ways/Manager.h"
#include "game/common/ways/returns.h"
#include "game/http/dbg/messages.h"
#include "game/scenes/Home/Argument.h"
#include "server/Game.h"
#include "server/Server.h"
#include "tests/pictures.h"
#include "tests/support/Player.h"
#include "tests/support/TemporaryFolder.h"
#include "tests/support/packed.h"

namespace tests {

constexpr const char* missingText = "[未設定]";  // what stands for a key that has none

// TALL_PHONE=1 takes every journey through a tall phone in Chinese, for its pictures.
inline const bool isTall = std::getenv("TALL_PHONE") != nullptr;
inline const std::string usualLanguage = isTall ? "zh" : "ja";
inline const glm::ivec2 usualSize = isTall ? glm::ivec2(720, 1560) : glm::ivec2(640, 1136);
inline const std::string usualFiles = isTall ? "bundles/Android/1/zh_hant/" : "bundles/Android/1/ja/";  // on the server

inline std::string text(const char* key) { return ZORNFW::Text::Manager::GetText(key); }

// Somebody's phone with the client on it, which can be opened and closed.
class Phone : public engine::Device {
public:
    explicit Phone(const GameServer::Server& server, std::string language = usualLanguage, glm::ivec2 size = usualSize)
        : server_(server), language_(std::move(language)), size_(size) {
        engine::HttpExchange::trust(server.certificate());
        open();
        Ashgrove::Common::Static::Benchmark.set(true);  // it takes too long for every test
    }
    ~Phone() {
        engine::sideWork = engine::Pace::Own;
        std::ofstream list("build/reached.txt", std::ios::app);  // for ./check, which wants every scene there
        for (const std::string& scene : reached) list << scene << std::endl;
        if (std::uncaught_exceptions() > 0)
            for (const std::string& error : errors) std::cerr << error << '\n';
    }

    void open() {
        close();
        preferences_.emplace(folder_.path / "preferences.xml");
        engine::HttpExchange::clearCookies();
        Ashgrove::session = {};
        application_.emplace("Ashgrove", size_);
        application_->draws = false;
        Ashgrove::start("content");
        ZORNFW::Http::Manager::SetServerRoot("root", server_.root() + "/socialsv/");
        player.emplace([this](float seconds) { step(seconds); });
    }
    void close() {
        player.reset();
        application_.reset();
        preferences_.reset();
    }

    std::optional<Player> player;
    std::vector<std::string> errors;       // in the log
    std::vector<std::string> openedPages;  // in the browser
    std::set<std::string> reached;         // the scenes that have been on screen
    int64_t frames = 0;

    std::string scene() const {
        const auto& scene = ZORNFW::Scene::Manager::CurrentScene();
        return scene && scene->state() == ZORNFW::Scene::Base::State::Play ? scene->sceneName() : "";
    }
    // The one on screen, if there is one that can be skipped. What counts asks all the same.
    void skipStory() {
        if (player->sees("answer"))
            for (const Player::Spot& spot : player->spots())
                if (spot.node && spot.node->name() == "answer") return player->touch(spot.place), player->lift();
        if (scene().empty() || !player->sees("buttonMenu")) return;
        if (!player->sees("buttonSkip")) player->back();  // which opens the menu
        player->wait(0.3f);
        if (!player->sees("buttonSkip") || !player->find("buttonSkip")->get<engine::Button>()->isInteractable()) return;
        player->tap("buttonSkip");
        player->wait(1);
    }
    // Waits until the player can act on a screen, and skips the stories on the way.
    void reach(const std::string& name) {
        const auto isThere = [&] {
            if (scene() != name) skipStory();
            return scene() == name;
        };
        if (player->waitUntil(isThere)) return;
        throw std::runtime_error("the player doesn't get to " + name + account());
    }
    // Turns its pages and closes what it opens, until it has let the player go.
    void readResult() {
        reach("Result");
        const auto isOver = [&] {
            for (const Player::Spot& spot : player->spots())
                if (spot.node && leadsOn(*spot.node)) player->touch(spot.place), player->lift();
            player->wait(0.3f);
            return !scene().empty() && scene() != "Result";
        };
        if (!player->waitUntil(isOver)) throw std::runtime_error("the result stays" + account());
    }
    // The first start, up to the title.
    void reachFirstTitle() {
        reach("Caution");
        player->tap("btn");
        player->tap(text("common_ok"));  // to the download
        reach("Title");
    }
    // Unless the player wants to fight the first battle, ShortcutServers let them go straight Home.
    void nameYourself(const std::string& name, bool fights = false) {
        skipsBattle = !fights;
        reach("Naming");
        player->tap("btn_female");
        player->tap("field");
        player->type(name);
        player->tap("btn_next");
        player->tap(text("naming_ok"));
    }
    bool skipsBattle = false;
    engine::Application& application() { return *application_; }
    // One with a text that is missing or cut off fails the test.
    void keepPicture(const std::string& name) const {
        EXPECT_THAT(player->screen(), testing::Not(testing::HasSubstr(missingText))) << name;
        EXPECT_THAT(player->cutOffTexts(), testing::IsEmpty()) << name;
        ::keepPicture(*application_, name + "_" + language_ + (size_.x == 640 ? "" : "_tall"));
    }
    bool isOpen() { return !application_->world().isQuitting(); }

    std::string language() override { return language_; }
    std::string country() override { return language_ == "zh" ? "TW" : "JP"; }
    bool open(const std::string& address) override {
        openedPages.push_back(address);
        return true;
    }

private:
    using Clock = std::chrono::steady_clock;

    // The errors first: what the player reads is often only where they have led.
    std::string account() const {
        std::string lines;
        for (const std::string& error : errors) lines += "\n" + error;
        return lines + "\nThe screen reads:\n" + player->screen();
    }

    static bool leadsOn(engine::Node& button) {
        const auto label = button.below<engine::Text>();
        return button.name() == "btnNext" || button.name() == "touchArea" ||
               (label.size() == 1 && label[0]->text() == text("common_close"));
    }

    // Frames pass as fast as the machine goes, and wait for replies and files, so that a busy machine changes nothing.
    // Only for a server that is meant to be late, and for the film, do they go on meanwhile, no faster than the clock.
    void step(float seconds) {
        using engine::Pace;
        const bool takesItsTime = server_.isSlow() || scene() == "Opening";
        if (engine::sideWork != Pace::Stalled) engine::sideWork = takesItsTime ? Pace::Own : Pace::AtOnce;
        const std::chrono::duration<float> real = Clock::now() - last_;
        last_ = Clock::now();
        const bool waits = engine::sideWork == Pace::Own && engine::HttpExchange::count() > 0;
        if (waits) std::this_thread::sleep_for(std::chrono::milliseconds(2));
        if (waits) seconds = std::min(seconds, real.count());
        if (server_.clock()) server_.clock()->pass(seconds);
        application_->step(seconds);
        ++frames;
        if (const auto& scene = ZORNFW::Scene::Manager::CurrentScene()) reached.insert(scene->sceneName());
        if (skipsBattle) skipFirstBattle();
    }

    // With all that would follow it before Home.
    void skipFirstBattle() {
        using namespace Ashgrove;
        if (scene() == "Battle" && !hasWon_) hasWon_ = Scenes::Battle::skipBattle();
        if (scene() != "Result") return;
        skipsBattle = hasWon_ = false;
        Game::Connect::Request(Http::Dbg::DbgTutorialSkipRequest::Create(), [](const auto&) {
            Sys::Scene::Manager::Change(Sys::Scene::Attribute::NoReturnFade(Ashgrove::Scenes::Home::Argument()));
        });
    }

    const GameServer::Server& server_;
    std::string language_;
    glm::ivec2 size_;
    bool hasWon_ = false;
    TemporaryFolder folder_;
    engine::Folders folders_{folder_.path};
    std::optional<engine::Preferences> preferences_;
    std::optional<engine::Application> application_;
    engine::LogListener listener_{[this](engine::LogLevel level, std::string_view line) {
        if (level == engine::LogLevel::Error) errors.emplace_back(line);
    }};
    Clock::time_point last_ = Clock::now();
};

// The servers of the game. Their files are packed once.
struct Servers {
    // Their clock goes by the phone's frames, from a Wednesday noon in Japan: 7 January 2026, 3:00 UTC.
    Servers() {
        game.clock.stopAt(1'767'754'800'000);
        addMessages(server, game);
    }

    TemporaryFolder folder;
    GameServer::Game game{"content"};
    GameServer::Server server{{.folder = folder.path, .bundles = packedBundles(), .content = "content"}};
};

}  // namespace tests

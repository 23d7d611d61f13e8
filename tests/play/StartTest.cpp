/*
 * Plays the start of the game on a simulated phone, from the logo through caution, download and
 * title to naming and Home, and the ways it can go wrong. A test sets up trouble beforehand with
 * server.expect() or server.on(), then drives a Phone by taps and scene names and checks the
 * screen, the log's errors and the server's request counts. Calling open() on a Phone starts the
 * client again in the same folder, so preferences and downloaded files carry over, while a new
 * Phone begins with an empty one. The fixture owns the servers, and every Phone here is a local of
 * a test body, so it is gone before the servers it refers to.
 */
#include "engine/base/files.h"
#include "framework/ab/Manager.h"
#include "framework/common/server/ResCode.h"
#include "game/common/settings/graphics.h"
#include "game/common/settings/identity.h"
#include "game/common/settings/release.h"
#include "game/common/ways/Manager.h"
#include "game/http/messages.h"
#include "game/scenes/Dialog/Control.h"
#include "game/scenes/plain.h"
#include "tests/play/ShortcutServers.h"

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;
using tests::text;

namespace {

// GoogleTest builds the fixture anew for each test, so players, request counts and arranged
// failures start from nothing every time. As a base, the servers lend their members to the test
// bodies by name.
struct StartTest : testing::Test, tests::ShortcutServers {
    // Past the pages that every start has.
    static void reachTitle(tests::Phone& phone) {
        // Unlike reachFirstTitle(), this doesn't answer the question about the download. It suits
        // a phone that already has its first files, and arriving shows that the client didn't ask
        // for them again.
        phone.reach("Caution");
        phone.player->tap("btn");
        phone.reach("Title");
    }
};

// The whole way of a new player, once in each language and at two screen sizes. Both rounds use
// the same servers, but the second phone has a folder of its own and so counts as new.
TEST_F(StartTest, LeadsANewcomerIntoTheGame) {
    // Only the first entry spells out std::tuple; the list takes its type from there, and the
    // braces of the second are converted to it. The last two texts are what is typed and what Home
    // must show: the emoji at the end of the Japanese name has to be dropped.
    for (const auto& [language, size, written, name] :
         {std::tuple("ja", glm::ivec2(640, 1136), "月夜の旅する人😀", "月夜の旅する人"),
          {"zh", {1080, 2340}, "灰林", "灰林"}}) {
        tests::Phone phone(server, language, size);
        // Phone::keepPicture also fails the test on a missing or cut off text, so each picture is
        // a check of the layout too.
        const auto see = [&](const char* what) {
            phone.player->wait(0.7f);
            phone.keepPicture(what);
        };
        phone.reach("Logo");
        see("start 1 logo");
        phone.reach("Caution");
        see("start 2 caution");
        phone.player->tap("btn");
        phone.reach("Download");
        see("start 3 download");
        // Phone::step() sets the pace anew in each frame unless it is Stalled. That holds the
        // download still long enough for a picture of the screen that covers it.
        engine::sideWork = engine::Pace::Stalled;
        phone.player->tap(text("common_ok"));
        see("start 4 devils");
        // Has to be set by hand: step() leaves Stalled alone, so the download would stand still
        // and Title would not be reached.
        engine::sideWork = engine::Pace::AtOnce;
        phone.reach("Title");
        see("start 5 title");
        phone.player->tap("btnPermitStart");
        phone.reach("Naming");
        see("start 6 naming");
        phone.player->tap("btn_male");
        phone.player->back();
        phone.player->tap("btn_female");
        phone.player->tap("btn_next");
        phone.player->tap(text("common_close"));  // there is no name yet
        phone.player->tap("field");
        phone.player->type(written);
        see("start 7 name");
        phone.player->tap("btn_next");
        see("start 8 check");
        phone.player->tap(text("naming_ok"));
        // nameYourself() would set this, but the naming was done step by step here. From now on
        // step() wins the first battle and, at its result, asks the server to skip the rest of the
        // tutorial.
        phone.skipsBattle = true;
        phone.reach("Home");
        see("start 9 home");
        EXPECT_THAT(phone.player->screen(), HasSubstr(name));
        EXPECT_THAT(phone.player->screen(), Not(HasSubstr("😀")));
        EXPECT_THAT(phone.errors, IsEmpty());
    }
}

// Only at the first start, and without a picture of every frame.
TEST_F(StartTest, FindsOutWhatANewPhoneCanShow) {
    using namespace Ashgrove::Common;
    tests::Phone phone(server, "ja", {360, 640});
    // The constructor of Phone has marked the benchmark as done. Without this line the client
    // would pass the Benchmark scene by.
    Static::Benchmark.remove();
    phone.reach("Caution");
    phone.player->tap("btn");
    phone.player->tap(text("common_ok"));
    phone.reach("Benchmark");
    phone.player->back();  // leads nowhere
    // Nine times as long as the 1/30 that is put back below, so three seconds take about ten
    // frames instead of ninety.
    phone.player->frame = 0.3f;
    phone.player->patience = 60;
    for (const char* what : {"start benchmark 1", "start benchmark 2", "start benchmark 3"}) {
        phone.player->wait(3);
        // The global function, not the method of Phone, which would fail on texts that are cut
        // off.
        keepPicture(phone.application(), what);  // its filler of words is meant to run over
    }
    phone.player->find(text("common_close"));
    EXPECT_THAT(phone.player->screen(), HasSubstr("「" + text("setting_quality_low") + "」"));
    EXPECT_EQ(Context::GraphicsQuality(), Context::GraphicsQualityLevel::Low);
    // The same level as a number: 0 stands for Low.
    EXPECT_EQ(Static::GraphicSettingResult.get(), 0);
    phone.player->frame = 1 / 30.0f;
    phone.player->tap(text("common_close"));
    phone.reach("Title");
    EXPECT_FALSE(phone.player->sees("battle_entry_wipe")) << "it would hide every stage";
    EXPECT_THAT(phone.errors, IsEmpty());

    // In contrast to the constructor, open() doesn't mark the benchmark as done. If the title
    // comes without it, the client has kept its own mark from the first run.
    phone.open();
    reachTitle(phone);
}

// A benchmark that couldn't load its models must not count as done, or the phone would go without
// a measurement for good.
TEST_F(StartTest, MeasuresAnotherTimeWhenAFileIsMissing) {
    using Files = ZORNFW::Ab::Manager;
    tests::Phone phone(server);
    phone.reachFirstTitle();
    Ashgrove::Common::Static::Benchmark.remove();
    // The first download has brought this file. It must leave the cache, or the benchmark would
    // find it there and ask the server for nothing.
    Files::RemoveCacheFile(*Files::GetData("dvl_mdl_thor.prefab"));
    // A file is tried five times before the client reports it, so 15 drops last for the three
    // dialogs closed below: 3 × 5.
    server.expect({.url = tests::usualFiles + "assets/dvl_mdl_thor.prefab", .times = 15, .drop = true});
    Ashgrove::Sys::Scene::Manager::Change(
        Ashgrove::Sys::Scene::Attribute::Backable(Ashgrove::Scenes::Benchmark::Argument()));
    for (int attempt = 0; attempt < 3; ++attempt) phone.player->tap(text("common_close"));
    phone.reach("Title");
    EXPECT_FALSE(Ashgrove::Common::Static::Benchmark.isSet());
}

// Two starts of one phone: the second must find the account and the files of the first, and going
// back to the title must forget who played.
TEST_F(StartTest, KnowsThePlayerAgain) {
    tests::Phone phone(server);
    phone.reachFirstTitle();
    phone.player->tap("btnPermitStart");
    phone.nameYourself("Ashe");
    phone.reach("Home");
    EXPECT_TRUE(phone.player->waitUntil([&] { return server.count("chat/ChatStart.do") == 1; }));
    // Adds up the requests for all files on the client's list. A file fetched twice counts twice,
    // so an equal sum after the second start shows that nothing was loaded again.
    const auto countFetched = [this] {
        int count = 0;
        for (const auto& file : ZORNFW::Ab::Manager::DataList())
            count += server.count(tests::usualFiles + file->FullPath());
        return count;
    };
    const int fetched = countFetched();

    // Written straight into the server's record, so that the next login is that of a player who is
    // done with the tutorial and meets the notice before Home.
    game.players.begin()->second->tutorialStep = Ashgrove::Server::Define::Tutorial::NONE;
    phone.open();
    reachTitle(phone);
    phone.player->tap("btnStart");
    phone.reach("Notice");
    phone.player->tap(text("common_close"));
    phone.reach("Home");
    EXPECT_THAT(phone.player->screen(), HasSubstr("Ashe"));
    // Counted over both starts: the second one logs in with the account it has and doesn't
    // register another.
    EXPECT_EQ(server.count("RegistAccount.do"), 1);
    EXPECT_EQ(countFetched(), fetched);

    EXPECT_EQ(Ashgrove::session.user->name, "Ashe");
    phone.player->back();
    phone.player->tap(text("common_ok"));
    phone.reach("Title");
    EXPECT_EQ(Ashgrove::session.user->name, "") << "the next one to play may be somebody else";
    // On the title the back key asks whether to quit. Cancelling must leave the application
    // running, and only the second answer ends it.
    phone.player->back();
    phone.player->tap(text("common_cancel"));
    phone.player->wait(0.5f);
    EXPECT_TRUE(phone.isOpen());
    phone.player->back();
    phone.player->tap(text("common_ok"));
    EXPECT_TRUE(phone.player->waitUntil([&] { return !phone.isOpen(); }));
}

// Drops the first try of each request on the way to Home and expects the client to offer another
// one every time.
TEST_F(StartTest, GoesOnWhereverAServerWasAway) {
    for (const char* url : {"common/GetUrl.do", "LoadInfo.do", "RegistAccount.do", "Login.do", "GetBaseData.do",
                            "TutorialUserCreate.do", "TutorialBattleEntry.do"})
        server.expect({.url = url, .drop = true});
    for (const char* file : {"ab_list.txt", "assets/ab.txt"})  // which are tried five times
        server.expect({.url = tests::usualFiles + file, .times = 5, .drop = true});

    tests::Phone phone(server);
    phone.player->patience = 60;  // for all the tries and the download after them
    int dialogs = 0;
    // Does what Phone::reach() doesn't: it answers the dialogs in its way, by closing or by
    // agreeing, until the scene is there.
    const auto reach = [&](const std::string& scene) {
        EXPECT_TRUE(phone.player->waitUntil([&] {
            for (const char* key : {"common_close", "common_ok"})
                if (phone.player->sees(text(key))) {
                    // Only dialogs that can merely be closed are counted; an OK belongs to a
                    // question such as the one before the download.
                    dialogs += key == std::string("common_close");
                    // A button can be seen and still lie under another dialog. With the shorter
                    // patience such a tap gives up early, and the old value returns below whether
                    // it worked or not.
                    const float patience = std::exchange(phone.player->patience, 3);
                    try {
                        phone.player->tap(text(key));
                    } catch (const std::exception&) {
                        phone.player->back();  // two dialogs at once: the upper one goes first
                    }
                    phone.player->patience = patience;
                    phone.player->wait(0.5f);
                }
            phone.skipStory();
            return phone.scene() == scene;
        })) << phone.player->screen();
    };
    phone.reach("Caution");
    phone.player->tap("btn");
    reach("Title");
    phone.player->tap("btnPermitStart");
    reach("Naming");
    phone.nameYourself("Ashe");
    reach("Home");
    // Seven requests and two lists of files were dropped, and each ends in one dialog: 7 + 2 = 9.
    EXPECT_GE(dialogs, 9);                      // a busy machine can miss a deadline besides
    EXPECT_EQ(server.count("LoadInfo.do"), 1);  // beside the one that was dropped
}

// Three gaps in turn: an answer without content, a cache that can't be written and an account that
// is incomplete. The client must get past each of them.
TEST_F(StartTest, StartsWithoutWhatIsMissing) {
    tests::Phone phone(server);
    phone.reach("Caution");

    // Devils to look at
    server.expect({.url = "LoadInfo.do", .text = R"({"res_code":0})"});
    phone.player->tap("btn");
    phone.player->tap(text("common_ok"));
    phone.reach("Title");

    // A place for files
    const auto cache = ZORNFW::Ab::Manager::AssetPath();
    // The folder has to go first, since a file can't take its name while it exists. With a file in
    // its place nothing can be stored below that path.
    std::filesystem::remove_all(cache);
    engine::writeFile(cache, "in the way");
    phone.player->tap("btnDownload");
    phone.player->tap(text("common_ok"));
    phone.player->find(text("common_write_failed"));
    // Clears the way before the message is closed, so that what follows finds the place free.
    std::filesystem::remove(cache);
    phone.player->tap(text("common_close"));
    phone.player->tap(text("common_cancel"));  // it asks again
    phone.reach("Title");

    // Half of an account; the client asks again
    server.expect({.url = "RegistAccount.do", .text = R"({"res_code":0,"account_id":"someone"})"});
    phone.player->tap("btnPermitStart");
    phone.player->tap(text("common_close"));
    // The arranged reply serves one request, and the one after it gets a whole account from the
    // server. Had the half been stored, the wait would end with "someone", which the next line
    // rules out.
    EXPECT_TRUE(phone.player->waitUntil([] { return Ashgrove::Common::Static::Account() != ""; }));
    EXPECT_NE(Ashgrove::Common::Static::Account(), "someone");
}

// A dialog can outlive the screen that asked; then its answer changes nothing.
TEST_F(StartTest, ForgetsTheQuestionsOfScreensThatAreGone) {
    tests::Phone phone(server);
    phone.reach("Caution");
    phone.player->tap("btn");
    phone.player->find(text("common_ok"));
    // A weak pointer, because a shared one would keep the scene alive and it could not expire.
    const std::weak_ptr<ZORNFW::Scene::Base> asked = ZORNFW::Scene::Manager::CurrentScene();
    Ashgrove::Common::Static::ReturnInit();
    // The name alone proves nothing, as the old screen may bear it too. Only when the old scene
    // has expired is this the new one.
    EXPECT_TRUE(phone.player->waitUntil([&] { return asked.expired() && phone.scene() == "Download"; }));
    phone.player->wait(1);
    phone.player->back();  // answers the new question, which lies on the old one
    phone.player->wait(1);
    // Now the old question is answered, with its screen gone. The title must come from the answer
    // to the new one, and no error may be logged.
    phone.player->back();
    phone.reach("Title");
    EXPECT_THAT(phone.errors, IsEmpty());
}

TEST_F(StartTest, WaitsForMaintenanceAndForANewerClient) {
    using namespace ZORNFW::Common::Server::ResCode;
    // Holds for one request, so the restart below gets an ordinary answer and goes on to the
    // download.
    server.expect({.url = "common/GetUrl.do", .refusal = GameServer::Refusal{MAINTENANCE_NOW, "maintenance"}});
    tests::Phone phone(server);
    phone.reach("Caution");
    phone.player->tap("btn");
    phone.player->find("maintenance");
    phone.player->wait(0.5f);
    phone.keepPicture("start maintenance");
    phone.player->tap(text("common_official_site"));
    // Phone::open() with an address notes it down instead of showing a browser.
    EXPECT_THAT(phone.openedPages, ElementsAre(Ashgrove::Common::Settings::officialUrlJapanese));
    phone.player->tap(text("common_restart"));
    phone.reach("Download");

    using namespace Ashgrove::Http;
    // Takes over the answer to this request from here on, unlike expect(). It therefore fills in
    // the addresses and the version as well, not just the demand for a newer client.
    server.on<GetUrlRequest>([&](const GetUrlRequest&, GetUrlResponse& reply) {
        reply.base_data_url = server.root() + "/socialsv/";
        reply.asset_bundle_url = server.root() + "/bundles";
        reply.asset_bundle_version = Packing::bundleVersion;
        reply.store_url = "https://localhost/store/";
        reply.is_need_version_up = 1;
    });
    phone.open();
    phone.reach("Caution");
    phone.player->tap("btn");
    phone.player->find(text("common_store"));
    phone.player->back();  // there is no way around it
    phone.player->wait(1);
    phone.keepPicture("start outdated");
    phone.player->tap(text("common_store"));
    EXPECT_EQ(phone.openedPages.back(), "https://localhost/store/");
    // Neither the back key nor the visit to the store lets the client go on.
    EXPECT_EQ(phone.scene(), "Init");
}

TEST_F(StartTest, TakesUpADownloadWhereItWasLeft) {
    // One slow file keeps the download unfinished while others arrive, so that the client can be
    // stopped in the middle.
    server.expect({.url = tests::usualFiles + "assets/title_logo.png", .delay = 4});
    tests::Phone phone(server);
    phone.reach("Caution");
    phone.player->tap("btn");
    phone.player->tap(text("common_ok"));
    using Files = ZORNFW::Ab::Manager;
    // The music is on the phone now, though the download isn't over. That is the moment to close
    // the client.
    EXPECT_TRUE(phone.player->waitUntil([] { return Files::GetData("bgm_title.awb")->IsExists(); }));
    phone.open();
    phone.reachFirstTitle();
    // One request over both starts: the file was kept and not asked for again.
    EXPECT_EQ(server.count(tests::usualFiles + "assets/bgm_title.awb"), 1);
}

TEST_F(StartTest, BringsAllFilesWhenAskedTo) {
    tests::Phone phone(server);
    phone.reachFirstTitle();
    phone.player->tap("btnDownload");
    phone.reach("Download");
    // Stalled before the download is confirmed, so that it can't finish before the picture is
    // taken and the abort button is tapped.
    engine::sideWork = engine::Pace::Stalled;
    phone.player->tap(text("common_ok"));
    phone.player->wait(0.3f);
    phone.keepPicture("download all");
    phone.player->tap("btnAbort");
    engine::sideWork = engine::Pace::AtOnce;
    phone.player->tap(text("common_close"));
    phone.reach("Title");

    phone.player->patience = 60;
    phone.player->tap("btnDownload");
    phone.player->tap(text("common_ok"));
    phone.player->find(text("load_complete_main"));
    phone.player->tap(text("common_close"));
    phone.reach("Title");
    // Once all files are there, the same button finds nothing to load and says so.
    phone.player->tap("btnDownload");
    phone.player->find(text("load_latest"));
    phone.player->tap(text("common_close"));
    phone.reach("Title");
    EXPECT_THAT(phone.errors, IsEmpty());

    phone.player->tap("btnCacheDelete");
    phone.player->tap(text("common_ok"));
    phone.player->find(text("common_ok"));  // the first files are asked for again
}

// A dialog as a scene of its own, over any other.
TEST_F(StartTest, AsksInTheMiddleOfAScene) {
    using namespace Ashgrove;
    tests::Phone phone(server);
    phone.reach("Caution");
    std::vector<int> answers;
    // Opens the dialog and presses the back key at once. With enableBack that closes it; without,
    // it stays open and the caller has to end it.
    const auto ask = [&](bool enableBack) {
        Sys::Scene::Manager::Add(Scenes::Dialog::Argument{
            {.msg = "question", .buttons = Common::UI::Dialog::Button::OkCancel()}, enableBack});
        phone.reach("Dialog");
        phone.application().world().find<Common::UI::Dialog::View>()->onClosed.add(
            [&](int index) { answers.push_back(index); });
        phone.player->back();
        phone.player->wait(0.5f);
    };
    ask(true);
    phone.reach("Caution");
    ask(false);
    phone.player->tap(text("common_ok"));
    phone.reach("Caution");
    ask(false);
    // Closed from code instead of by a tap; onClosed must hear of it all the same.
    phone.application().world().find<Scenes::Dialog::Control>()->Close(0);
    phone.reach("Caution");
    // One answer for each dialog: -1 from the back key, 1 from the OK button and 0 from Close(0).
    // The ignored back keys leave no entry.
    EXPECT_THAT(answers, ElementsAre(-1, 1, 0));
}

}  // namespace

/*
 * Runs the developer tools inside a live client. A test brings the client to a scene, starts the
 * tools on its application, then works them by key, by touch, or by calling a control looked up by
 * title in the menu's root panel. What came of it is read from the menu, the client's world,
 * written files or the server's record of the player. The menu and the uploader are reached
 * through static instances, so their state does not belong to the test.
 */
#include "app/lists.h"
#include "engine/assets/Resources.h"
#include "engine/base/files.h"
#include "engine/device/Folders.h"
#include "engine/device/Screen.h"
#include "framework/ugui/MonkeyTest.h"
#include "game/http/dbg/messages.h"
#include "game/tools/battle/AIPointDebug.h"
#include "game/tools/battle/Config.h"
#include "game/tools/menu/Manager.h"
#include "game/tools/scenes/CameraEditor.h"
#include "game/tools/shots/Manager.h"
#include "game/tools/tools.h"
#include "packer/battle.h"
#include "server/session.h"
#include "tests/play/hud/Fight.h"

namespace tests {
namespace {

using namespace Ashgrove;
using testing::HasSubstr;
using testing::Not;
namespace DebugMenu = ZORNFW::DebugMenu;

struct ToolsTest : Fight {
    ToolsTest() { listExtras = Tools::list; }
    void beginWithTools(const std::string& scene) {
        begin(scene);
        Tools::start(phone->application());
    }
    void pressF1() { player().press(engine::Key(0x4000003a)); }
    // Takes a place measured from the top and hands touch the distance from the bottom: at a
    // height of 960, a y of 285 becomes 675.
    void tapAt(glm::vec2 place) {
        player().touch({place.x, float(size.y) - place.y});
        player().lift();
        player().wait(0.2f);
    }
    static DebugMenu::Manager& menu() { return *DebugMenu::Manager::Instance(); }
    // Calls the handler directly, so it works while the menu is closed. A title that belongs to
    // another kind of control makes the cast throw std::bad_cast.
    static void click(const std::string& title) {
        dynamic_cast<DebugMenu::Button&>(*menu().RootPanel().findControl(title)).OnClick();
    }
    static void turnOn(const std::string& title) {
        dynamic_cast<DebugMenu::Toggle&>(*menu().RootPanel().findControl(title)).set(true);
    }
};

TEST_F(ToolsTest, MenuOpensByAKeyOrAnErrorAndKeepsTapsFromTheGame) {
    beginWithTools("TransferEntry");
    int clicks = 0;
    DebugMenu::Panel& tab = menu().addTab("Own");
    // The button removes itself from within its own handler, so the panel has to bear losing a
    // control while it is being clicked.
    tab.addButton("悪魔", [&] { ++clicks, tab.remove("悪魔"); });
    EXPECT_EQ(tab.addSelectionGrid("Grid", {"a", "b"}, {}, 2).value(), 1);
    menu().select("Own");
    pressF1();
    picture("tools_menu");
    tapAt({320, 285});
    EXPECT_EQ(clicks, 1);
    EXPECT_FALSE(tab.findControl("悪魔"));
    // The open menu must keep this tap from the game, and the short patience makes the expected
    // failure quick. The same tap has to succeed once the menu is closed, so patience is raised
    // again first.
    player().patience = 0.2f;
    EXPECT_THROW(player().tap("btnCopy"), std::runtime_error);
    pressF1();
    player().patience = 10;
    player().tap("btnCopy");

    // The error comes from another thread, and its percent sign checks that the message is kept as
    // text and not used as a format.
    std::thread([] { engine::logError("100%s wrong"); }).join();
    picture("tools_log");
    EXPECT_TRUE(menu().isShown());
    EXPECT_EQ(menu().log.GetLog(DebugMenu::Log::DebugLogType::Error), "--[[Error]]--\n100%s wrong\n");
    EXPECT_THAT(std::exchange(phone->errors, {}), testing::ElementsAre("100%s wrong"));

    menu().SetFlag(DebugMenu::FlagType::DisableLogAutoDisp);
    EXPECT_TRUE(menu().GetFlag(DebugMenu::FlagType::DisableLogAutoDisp));
    // The flag lives in its toggle, so it reads as unset once the toggle is gone, although it was
    // set just before.
    menu().RootPanel().remove("System");  // with the flags' toggles
    EXPECT_FALSE(menu().GetFlag(DebugMenu::FlagType::DisableLogAutoDisp));

    std::string line;
    // A character takes three bytes in UTF-8, so the line has 900. The log is to keep 256
    // characters, which are 768 bytes, and so must not cut inside one.
    for (int i = 0; i < 300; ++i) line += "悪";
    DebugMenu::Log log;
    log.AddLog(engine::LogLevel::Info, line);
    EXPECT_EQ(log.GetLog(DebugMenu::Log::DebugLogType::Log), "--\n" + line.substr(0, 256 * 3) + "\n");
}

TEST_F(ToolsTest, ShotArrivesWithoutTheAccount) {
    beginWithTools("TransferEntry");
    const TemporaryFolder shots;
    const GameServer::Server developers({.folder = folder.path, .shots = shots.path});
    const auto& tool = ZORNFW::Shotlark::Manager::Instance();
    tool->uploadURL = developers.root() + "/shots/";
    std::vector<std::string> told;
    const auto tell = [&](bool isSent, const std::string& text, const std::string&) {
        told.push_back(isSent ? "sent" : text);
    };
    // This capture is still under way when the next is asked for, so the refusal of the second is
    // told before the success of the first.
    tool->StartCaptureAndUploadWithToken({}, {.memo = "A crooked button", .endCallback = tell});
    tool->StartCaptureAndUpload({.endCallback = tell});
    ASSERT_TRUE(player().waitUntil([&] { return told.size() == 2; }));
    EXPECT_THAT(told, testing::ElementsAre("[Shotlark]Tool is capturing other image now.", "sent"));
    tool->UploadRequest({.endCallback = tell}, nullptr);  // which does nothing while the tool is off
    tool->ShotlarkEnable = true;
    tool->UploadRequest({.endCallback = tell}, nullptr);
    // The body only throws, so the return type has to be spelled out to fit describe. The
    // exception's text must arrive in the callback.
    tool->describe = []() -> decltype(tool->describe()) { throw std::runtime_error("No."); };
    tool->UploadRequest({.endCallback = tell}, std::make_shared<engine::Texture>(1, 1));
    ASSERT_TRUE(player().waitUntil([&] { return told.size() == 4; }));
    EXPECT_THAT(std::vector(told.begin() + 2, told.end()),
                testing::ElementsAre("[Shotlark]Requested image is null or empty.",
                                     "[Shotlark]Exception occured in creating www.\nNo."));
    // The one successful upload leaves two files, the picture and then its text; the refused
    // requests leave none.
    const auto files = engine::filesIn(shots.path);
    ASSERT_EQ(files.size(), 2u);
    EXPECT_EQ(engine::Texture::decode(engine::readFile(files[0]).value())->height(), size.y);
    EXPECT_THAT(engine::readFile(files[1]).value(),
                AllOf(HasSubstr("Memo: A crooked button"), Not(HasSubstr(own->account))));
}

TEST_F(ToolsTest, BattlePanelGivesTimeAndHUDBackWhenItGoes) {
    beginWithTools("TransferEntry");
    enterQuest(1, standOff);
    turnOn("AI points");
    click("Panel");
    awaitCommand();
    picture("tools_battle");
    const auto panel = engine::World::current().find<Scenes::Battle::Config::Manager>();
    panel->togglePause();
    EXPECT_EQ(engine::frameTime().scale, 0);
    panel->showHud(false);
    EXPECT_FALSE(player().sees("btnAuto"));
    picture("tools_battle_stage");
    // The pause and the hidden HUD are still in force here, so the checks below show what the
    // panel undoes by itself.
    panel->destroy();
    player().wait(0.1f);
    EXPECT_EQ(engine::frameTime().scale, 1);
    EXPECT_TRUE(player().sees("btnAuto"));
}

TEST_F(ToolsTest, BattlePanelEndsAUnitASideAndTheBattle) {
    beginWithTools("TransferEntry");
    enterQuest(1, standOff);
    turnOn("AI points");
    click("Panel");
    awaitCommand();
    const auto& enemies = battle().model.EnemyGroup();
    // With a target the event ends that one unit, hence a DeadCount of 1. Without one it ends the
    // side, which shows when the battle asks for a command in wave 2.
    battle().events.Trigger(Scenes::Battle::EventDeath{.target = enemies.units().front()});
    EXPECT_EQ(enemies.DeadCount(), 1);
    battle().events.Trigger(Scenes::Battle::EventDeath{});
    player().tap("btnAttack");
    fightUntil([&] { return isAsked() && battle().model.wave().wave == 2; });
    battle().events.Trigger(Scenes::Battle::EventSkip{});
    reach("Result");
}

TEST_F(ToolsTest, TestScenesFollowEachOther) {
    beginWithTools("TransferEntry");
    player().patience = 60;
    for (const std::string scene : {"Widgets", "CameraEditor", "ResultLayout", "HomeDevilFormation"}) {
        click("Next test scene");
        reach(scene);
        picture("tools_" + scene);
    }
    player().wait(21);  // the camera's whole tour
    int taps = 0;
    ZORNFW::uGUI::MonkeyTest::Instance()->onClick.add([&](int, int) { ++taps; });
    turnOn("Random taps");
    // Two seconds in frames of half a second make four frames, and four taps are expected from
    // them.
    player().frame = 0.5f;
    player().wait(2);
    EXPECT_EQ(taps, 4);
}

TEST_F(ToolsTest, AResultToLayOutIsCompleteAndBeginsAgain) {
    beginWithTools("TransferEntry");
    player().patience = 60;
    goTo(Destination::named("ResultLayout"));
    reach("ResultLayout");
    const auto next = worded("次へ", "下一步");
    for (int page = 0; page < 2; ++page) player().tap(next);
    player().tap("icon");
    reach("ItemSimple");
    EXPECT_NE(player().find("txtTitle")->get<engine::Text>()->text(), "");
    player().back();
    reach("ResultLayout");
    player().tap(next);
    player().find("ドリン");
}

// They are to take the place of the content's own.
TEST_F(ToolsTest, CameraEditorKeepsFormationsAndShowsTheHUD) {
    beginWithTools("TransferEntry");
    player().patience = 60;
    goTo(Destination::named("CameraEditor"));
    reach("CameraEditor");
    const auto editor = engine::World::current().find<Tools::CameraEditor>();
    editor->saveFormations();
    for (const std::string name : {"player_turn", "normal"}) {
        const auto saved =
            engine::readFile(engine::Folders::current().data() / "Battle" / ("formation_" + name + ".xml"));
        // A round trip: the editor's XML, compiled by the packer, must give the same bytes that
        // the game reads as its formation.
        EXPECT_EQ(Packing::compileFormation(saved.value()),
                  engine::Resources::read("Texts/Battle/formation_" + name).value());
    }
    editor->showGUI(true);
    player().wait(1);
    picture("tools_camera_hud");
    editor->showGUI(false);
}

TEST_F(ToolsTest, PointsStandInColumnsBelowTheData) {
    begin("TransferEntry");
    Scenes::Battle::AIPointDebug log;
    // The name tries to climb out of its folder, yet the file has to end up in Wave_1.
    log.Create(1, 2, "../鬼😀");
    log.New("炎😀");
    log.AddAction("炎", false);
    // Points of 5 and 1 under the same indices add up, so a and b get 6 each. The 3 for c goes
    // under another index: its cell in that row stays 0, and the grand total is 6 + 6 + 3 = 15.
    for (const char* target : {"a", "b"}) log.AddTarget(target), log.AddPoint(0, 2, 5), log.AddPoint(0, 2, 1);
    log.SetOtherInfo("note");
    log.AddAction("追撃", true);
    log.AddTarget("c");
    log.AddPoint(0, 0, 3);
    EXPECT_THAT(log.table(), AllOf(HasSubstr(",炎,,追撃,,\n,a,b,c,,\n"), HasSubstr("敵死亡数,6,6,0,,\n"),
                                   testing::EndsWith("合計(全),,,15,,\n\n,,,note,,\n,,,,,")));
    log.Write();
    EXPECT_EQ(log.file().parent_path().filename(), "Wave_1");
    // The file is in Shift JIS, where 炎 is the bytes 89 8A; the emoji has no code there and
    // becomes a question mark.
    EXPECT_THAT(engine::readFile(log.file()).value(), testing::StartsWith(",\x89\x8a?,"));
}

TEST_F(ToolsTest, OnlyADevelopersServerSkipsTheTutorial) {
    own->pendingTutorials = {200};
    begin("TransferEntry");
    const auto skips = [&] { return codeOf(Http::Dbg::DbgTutorialSkipRequest::Create(1)) == 0; };
    EXPECT_FALSE(skips());
    addDeveloperMessages(server, game);
    EXPECT_TRUE(skips());
    EXPECT_TRUE(own->pendingTutorials.empty());
}

TEST_F(ToolsTest, ADeveloperGoesOnAsASeasonedPlayerAndBack) {
    addDeveloperMessages(server, game);
    beginWithTools("Menu");
    const std::string account = Common::Static::Account();
    menu().SetFlag(DebugMenu::FlagType::DisableLogAutoDisp);
    click("Own or seasoned player");
    reach("Title");
    const auto seasoned = game.players.at(Common::Static::Account());
    EXPECT_NE(seasoned, own);
    EXPECT_GT(seasoned->devils.size(), 20u);
    logIn();
    EXPECT_TRUE(player().waitUntil([&] { return session.UserID() == seasoned->id; }));
    Common::Static::accountSlot.clear();  // the client is closed
    // This static outlives the phone, so the old value is kept and put back after the reopened
    // client has reached the title.
    const std::string first = std::exchange(Scenes::Prepare::Control::next, "Init");
    phone->open();
    Tools::start(phone->application());
    reach("Title");
    Scenes::Prepare::Control::next = first;
    EXPECT_EQ(Common::Static::Account(), seasoned->account);
    click("Own or seasoned player");
    EXPECT_EQ(Common::Static::Account(), account);

    seasoned->pendingTutorials = {Server::Define::Tutorial::INGAME_SHOP};  // a newcomer in a new world
    click("Own or seasoned player");
    reach("Title");
    logIn("Menu");
    click("Own or seasoned player");
    reach("Title");
    // With a lesson still pending, the former seasoned player is not taken up again: this switch
    // has to give a third account that equals neither of the two.
    click("Own or seasoned player");
    reach("Title");
    EXPECT_TRUE(player().waitUntil([&] { return Common::Static::Account() != account; }));
    EXPECT_NE(Common::Static::Account(), seasoned->account);
}

}  // namespace
}  // namespace tests

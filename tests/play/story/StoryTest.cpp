/*
 * Plays stories and tutorials on the client against the test's server, and checks what is on the
 * screen, which scene follows and what the server has recorded. Stories come from the game's
 * content or from scripts that a test writes before it opens them. A test either waits for words
 * that must come by themselves or taps its way to them. Tutorial steps run as routines on a
 * component of their own and leave their result in a field, which the test polls.
 */
#include "engine/assets/Resources.h"
#include "engine/canvas/Canvas.h"
#include "framework/ab/Manager.h"
#include "game/common/connect/Connect.h"
#include "game/common/sound/bgm/Player.h"
#include "game/common/ui/View.h"
#include "game/features/drama/DramaPlayer.h"
#include "game/features/load/toBattle.h"
#include "game/features/tutorial/steps.h"
#include "game/http/battle/messages.h"
#include "game/http/define/Game.h"
#include "game/http/define/ResCode.h"
#include "game/scenes/Drama/Argument.h"
#include "game/scenes/plain.h"
#include "server/Stories.h"
#include "server/people.h"
#include "tests/play/Journey.h"
#include "tests/play/replies.h"

using namespace Ashgrove;
using Game::Drama::ViewOnDrama;
using tests::text;
namespace Tutorial = Game::Tutorial;

namespace {

constexpr int storyQuest = 10201;  // which is nothing but a story

// The language is fixed to Japanese because most tests look for Japanese words; a test that wants
// another sets language and size before it begins.
struct StoryTest : tests::Journey {
    StoryTest() { language = "ja"; }

    // The server tells these in place of its own.
    void write(const std::string& path, const std::string& story) {
        // Starts from the game's own stories and adds the given one, so both can be told. The
        // handler shares ownership, since it is called long after this function has returned.
        const auto stories = std::make_shared<GameServer::Stories>(game.content / "stories");
        stories->add(path, story);
        server.on<Http::Drama::DramaRequest>([stories](GameServer::Player& reader, const auto& request, auto& reply) {
            const auto script = stories->find(request.path, reader.language);
            if (!script) throw GameServer::Refusal{Server::Define::ResCode::DATA_NOT_EXIST, "There is no such story."};
            reply = *script;
        });
        // Accepts the end of a story and records nothing. A test that cares about the answers sent
        // puts its own handler here afterwards.
        server.on<Http::Drama::DramaEndRequest>([](auto&, const auto&, auto&) {});
    }
    // Begins a new session right in the story, with Setting as the scene to return to; that is why
    // tests reach Setting at the end.
    void tell(const std::string& path, int quest = 0) {
        begin(Scenes::Drama::Argument{path, Sys::Scene::Attribute::NoReturnNoAnim(Scenes::Setting::Argument()), quest});
    }
    bool reads(const std::string& words) { return player().screen().find(words) != std::string::npos; }
    // For words that must come without a tap. A failed ASSERT leaves only this function, so the
    // calling test runs on.
    void await(const std::string& words) {
        ASSERT_TRUE(player().waitUntil([&] { return reads(words); })) << words << " in " << player().screen();
    }
    void tapScreen() {
        player().wait(0.3f);
        player().touch({20, 700});
        player().lift();
    }
    // Looks before each tap, so it stops at the words and doesn't tap past them. With 0.3 s before
    // and 0.2 s after each of at most 60 taps, it gives up after some 30 s.
    void readOnTo(const std::string& words) {
        for (int taps = 0; taps < 60 && !reads(words); ++taps) tapScreen(), player().wait(0.2f);
        ASSERT_TRUE(reads(words)) << words << " in " << player().screen();
    }
    void refuse(const std::string& url) {
        server.expect({.url = url, .refusal = GameServer::Refusal{Server::Define::ResCode::DATA_NOT_EXIST, "No."}});
    }
    // Both halves are needed: without its cached copy the file has to be fetched, and the changed
    // path makes that fail. The file must be one that the manager lists.
    void lose(const std::string& file) {
        const auto entry = ZORNFW::Ab::Manager::GetData(file);
        ZORNFW::Ab::Manager::RemoveCacheFile(*entry);
        entry->path = "nowhere/";
    }
    // Goes on in the running session, where tell begins a new one.
    void changeTo(Scenes::Drama::Argument story) { goTo(std::move(story)); }
    void choose(const char* key) {
        player().tap("buttonMenu");
        player().tap(text(key));
    }

    // A tutorial's step over the settings, as a screen's routine would await it.
    void startStep(int part, Tutorial::Targets targets = {}) {
        // Clears the last result first, or awaitEnding would return at once with the ending of the
        // step before. The component is made once and serves the later steps too.
        ending.reset();
        screen = screen ? screen : Node::create("screen")->add<Utility::MVC::View>();
        step = screen->run(awaitStep(part, targets));
    }
    Routine finishLesson() { co_await Tutorial::finish(lesson); }
    // Takes the targets by value, as a routine outlives the call that starts it and a reference
    // would be left dangling. The result goes into a field because the test itself can't await.
    Routine awaitStep(int part, Tutorial::Targets targets) { ending = co_await Tutorial::step(lesson, part, targets); }
    // If no ending comes in time, the failure is noted with the screen's text, and value() then
    // throws instead of returning a made-up ending.
    Tutorial::Ending::How awaitEnding() {
        EXPECT_TRUE(player().waitUntil([&] { return ending.has_value(); })) << player().screen();
        return ending.value().how;
    }
    // As a screen gets it each time that it opens.
    static Tutorial::Lesson offered() { return std::make_shared<Http::Tutorial::SCInGameTutorial>(999, "igt/999/"); }
    // The parts of a lesson are the sections of one script: "== 001" under igt/999 is told as
    // igt/999/001, which is step 1.
    void beginLesson(const std::string& story) {
        own->pendingTutorials = {lesson->id};
        write("igt/999", story);
        begin("Setting");
    }

    Tutorial::Lesson lesson = offered();
    Ref<engine::Component> screen;
    engine::RunningRoutine step;
    // Empty for as long as the step is running.
    std::optional<Tutorial::Ending> ending;
};

TEST_F(StoryTest, TellsTheFirstStoryWithLipsAChoiceTheLogAndAuto) {
    // Forgotten first, so that finding it cleared at the end is the doing of this telling.
    own->clearedQuests.erase(storyQuest);
    tell("tutorial/001", storyQuest);
    // Read while the story has the music turned down; after it, the volume must be twice this.
    const float lowered = Sys::Sound::BGM::Player::GetVolume();
    readOnTo("ポケット");
    picture("story 1 narration");
    readOnTo("落ち着け");
    readOnTo("街の裏側");
    EXPECT_TRUE(player().waitUntil([&] { return player().sees("small") || player().sees("wide"); }));
    player().tap("buttonMenu");
    picture("story 2 talk");
    player().tap(text("drama_log"));
    picture("story 3 log");
    EXPECT_TRUE(reads("終電"));
    player().back();
    readOnTo("ふたりを置いて");
    picture("story 4 choice");
    player().tap("面白くなってきた");
    await("この状況で笑うの");
    choose("drama_auto");
    player().tap("buttonStopAuto");
    choose("drama_auto");
    // From here the story runs at its own pace without taps, which takes longer than a usual wait.
    player().patience = 30;
    player().back();
    picture("story 4 auto menu");
    await("名前を教えて");
    ASSERT_TRUE(player().waitUntil([&] { return phone->scene() == "Setting"; }));
    EXPECT_EQ(own->alignment, -1);
    EXPECT_TRUE(own->clearedQuests.contains(storyQuest));
    EXPECT_FLOAT_EQ(Sys::Sound::BGM::Player::GetVolume(), 2 * lowered);

    // Skipped, the same answer counts again for nothing.
    changeTo({"tutorial/001"});
    reach("Drama");
    reach("Setting");
    EXPECT_EQ(own->alignment, -1);
}

TEST_F(StoryTest, StopsSkippingForWhatMustBeSeen) {
    language = "zh";
    size = {590, 1278};
    write("test", R"(
        background drama_bg_street.png
        wendle smile: あ | 要走哪一條路？
        answer: あ | 舊的答案
        choose
        [1] fade bout 5
        [1] fade bin 5
        [2] dialog: あ | 錯的分支
        effect eff_drama_encount
        picture phone
        effect
        joins 3 smile
        gender
        [male] korvish remote: あ | 男生
        [female] korvish remote: あ | 女生
        picture
        haskel: あ | 必須回答
        answer: あ | 左邊
        answer +2: あ | 右邊
        choose must
        [1] dialog: あ | 錯的分支
        [2] animation mascot wendle
        wendle center surprised: あ | 節目開始
        animation mascot_end
        animation link
        animation link_end
        animation to_be_continued)");
    tell("test");
    readOnTo("舊的答案");
    // Skipping answers a plain choose by itself. Its only answer is number 1, so the lines marked
    // [1] are played and the one marked [2] is passed over; joins is the first thing that halts
    // it.
    choose("drama_skip");
    await(text("drama_summoner_joins"));
    picture("story 5 joins");
    player().tap("btn_next");
    await(own->gender == 0 ? "男生" : "女生");
    // What was skipped must still leave the stage as if it had been played: the phone's picture is
    // up, while the effect was put on and taken off again.
    EXPECT_TRUE(player().sees("drama_img"));
    EXPECT_FALSE(player().sees("eff_drama_encount"));
    picture("story 6 remote");
    EXPECT_FALSE(player().sees("fill"));
    // This skip runs as far as choose must, which is left to the reader. The question stays
    // readable beside its answers, and the answer from the earlier choice is gone.
    choose("drama_skip");
    await("左邊");
    EXPECT_TRUE(reads("必須回答"));
    EXPECT_FALSE(reads("舊的答案"));
    EXPECT_FALSE(player().sees("drama_img"));
    // The second answer, so the line marked [1] is passed over and the mascot's under [2] is
    // played.
    player().tap("右邊");
    await("節目開始");
    picture("story 7 mascot");
    readOnTo(text("drama_to_be_continued"));
    ASSERT_TRUE(player().waitUntil([&] { return phone->scene() == "Setting"; }));
    EXPECT_EQ(server.count("DramaEnd.do"), 2) << "one for the answers, and one for the end";
}

TEST_F(StoryTest, ComesAgainWhenItIsCutOffButItsAnswersCount) {
    begin("Setting");
    // Emptied after the session has begun, so whatever is in it later came from this story.
    own->knownStories = {};
    changeTo({"rehearsal"});
    readOnTo("即興で");
    player().tap("即興でいこう");
    readOnTo("照明係");
    // Leaves in the middle of the story: the answer already given must count, but the story must
    // not become known.
    Sys::Scene::Manager::Change(Sys::Scene::Attribute::Backable(Scenes::Setting::Argument()));
    EXPECT_TRUE(player().waitUntil([&] { return own->alignment == -1; }));
    // Only when every reply is in does an empty list prove that the story wasn't recorded.
    EXPECT_TRUE(tests::waitForReplies(player()));
    EXPECT_THAT(own->knownStories, testing::IsEmpty());
}

TEST_F(StoryTest, WhoeverSpokeLastMakesRoomForTheMiddle) {
    write("test", R"(
        tansy left: 左の話 | 甲
        velka right: 右の話 | 乙
        stranger center: ミツケタ | 丙
        velka: また右 | 丁
        answer +2: 善 | 善
        answer -2: 悪 | 惡
        choose
        narration: 終わり | 終)");
    tell("test");
    readOnTo("ミツケタ");
    player().wait(0.3f);
    picture("story 10 middle");
    // Left spoke first and right after it, so when the centre speaks it is the right one's line
    // that goes. Speaking again brings it back.
    EXPECT_TRUE(reads("左の話"));
    EXPECT_FALSE(reads("右の話"));
    readOnTo("また右");
    player().wait(0.3f);
    picture("story 11 right again");

    int points = 0;
    // Replaces the silent handler from write. Requests without points are passed over, so they
    // can't wipe out the value noted.
    server.on<Http::Drama::DramaEndRequest>([&](auto&, const auto& request, auto&) {
        if (request.lnc_pt) points = request.lnc_pt[0];
    });
    readOnTo("悪");
    player().tap("buttonMenu");
    // Skips right after the tap, by calling the button directly. The other answer would send 2, so
    // -2 shows that the tapped one held.
    player().tap("悪");
    player().find("buttonSkip")->get<engine::Button>()->onClick();
    reach("Setting");
    EXPECT_TRUE(player().waitUntil([&] { return points == -2; })) << "an answer counts from the tap on";
}

TEST_F(StoryTest, PlaysEveryCommandAlsoWhileTheGameStandsStill) {
    begin("Setting");
    changeTo({.path = "rehearsal", .awake_summoner = own->summoners[0]});
    await("開演前");
    // Stopped only after the first line is up. From here on, text, shaking and dialogs have to
    // move on without the world's scaled time.
    engine::World::current().setTimeScale(0);
    readOnTo(own->gender == 0 ? "主役の彼も" : "主役の彼女も");
    readOnTo("即興で");
    player().tap("即興でいこう");
    readOnTo("照明係");
    await("舞台装置");
    player().wait(1);
    EXPECT_EQ(player().find("stage/root")->rect()->anchoredPosition(), glm::vec2(0)) << "the shake has stopped";
    closeDialog();
    readOnTo("舞台の心得");
    player().tap("btn_close");
    await(text("drama_summoner_joins"));
    player().tap("btn_next");
    await(text("drama_summoner_awakens"));
    picture("story 9 awakens");
    player().tap("btn_next");
    readOnTo("お疲れさま");
    player().tap("buttonMenu");
    // At the last line skipping is no longer offered.
    EXPECT_FALSE(player().find("buttonSkip")->get<engine::Button>()->isInteractable());
    player().tap("お疲れさま");
    await(text("drama_to_be_continued"));
    engine::World::current().setTimeScale(1);
    reach("Setting");
    EXPECT_TRUE(player().waitUntil([&] { return own->alignment == -1; }));
}

// Gathers every gap in a set before checking, so one run names them all instead of stopping at the
// first.
TEST_F(StoryTest, EveryStoryHasTheFilesAndPicturesThatItNames) {
    using namespace Server::Define::Game;
    begin("Setting");
    const GameServer::Stories stories(game.content / "stories");
    std::set<std::string> missing;
    for (const std::string& path : stories.paths()) {
        const auto& script = *stories.find(path, GameServer::Language::Japanese);
        for (const std::string& file : Game::Drama::DramaContext(script).files())
            if (!ZORNFW::Ab::Manager::GetData(file)) missing.insert(path + ": " + file);
        // An illustration may come from either of two places, so it is missing only if both fail:
        // a param0 of gem would be looked for as drm_illust_gem.png and then as ui/icons/gem.
        for (const auto& step : script.commands)
            if (step.command == DRAMA_COMMAND_TUTORIALILLUSTRATED &&
                !ZORNFW::Ab::Manager::GetData("drm_illust_" + step.param0 + ".png") &&
                !engine::Resources::sprite("ui/icons/" + step.param0))
                missing.insert(path + ": " + step.param0);
    }
    EXPECT_THAT(missing, testing::IsEmpty());
}

TEST_F(StoryTest, GoesOnWithoutVoicesAndAfterARefusalButNotWithoutItsPictures) {
    begin("Setting");
    // Lost voices and a refused quest let the story go on; the refusal shows as a dialog at its
    // end.
    lose("tutorial_001.cpk");
    refuse("DramaQuest.do");
    changeTo({.path = "tutorial/001", .questId = storyQuest});
    readOnTo("落ち着け");
    choose("drama_skip");
    player().tap("面白くなってきた");
    await("この状況で笑うの");
    choose("drama_skip");
    closeDialog();
    reach("Setting");

    // A lost background does end the story, and the player lands on the title. This comes last
    // because there is no way on from there within the test.
    lose("drama_bg_station.png");
    changeTo({"rehearsal"});
    closeDialog();
    reach("Title");
    phone->errors.clear();
}

TEST_F(StoryTest, ATutorialOverAStoryLeavesItItsMusicAndFigures) {
    // One script with two sections, told as test/below and test/above. Both use tansy, so the end
    // of the upper one must not unload a figure that the lower one still shows.
    write("test", "== below\ntansy: 下の話 | 甲\ntansy smile: 続き | 乙\n== above\ntansy: 上の話 | 丙");
    tell("test/below");
    await("下の話");
    const float lowered = Sys::Sound::BGM::Player::GetVolume();
    ViewOnDrama::Create("test/above", {});
    await("上の話");
    readOnTo("続き");
    EXPECT_FALSE(ViewOnDrama::GetInstance());
    // Neither turned down a second time nor turned back up while the story below is still running.
    EXPECT_EQ(Sys::Sound::BGM::Player::GetVolume(), lowered);
    EXPECT_TRUE(ZORNFW::Ab::Manager::GetData(Game::Chara::View::GetPath("tansy"))->IsLoaded());
}

TEST_F(StoryTest, TypesOddLinesAtOddSpeeds) {
    write("test", "auto -1\nstranger: 終わりの[x | 甲\nauto 0\nstranger: 迷子の</b>札 | 乙\nmanual\nnote: 無事 | 丙");
    tell("test");
    // No taps: under auto, with -1 as with 0, both stranger lines must go on by themselves,
    // despite the unclosed bracket and the stray tag in them.
    await("無事");

    const auto root = ZORNFW::uGUI::Manager::Create("Prefabs/Drama/drama_ui");
    const auto box = Game::Drama::DramaTextBox::Create(root, Game::Drama::DramaTextBox::POS_LEFT, {});
    const auto typewriter = box->node().below<Game::Drama::Typewriter>().front();
    // Each row is a line, its length as typed and its icons. An icon takes 3 units, so the first
    // is 1 + 3 + 1 = 5. Tags take none, paired or stray, while a bracket that opens no command is
    // an ordinary character: 5 + 1 = 6.
    for (const auto& [line, units, icons] : {std::tuple("あ[cus icon=item_ic_gold]い", 5, 1u),
                                             {"<b>あ</b>い", 2, 0},
                                             {"あいうえ[お", 6, 0},
                                             {"あ</b>いう", 3, 0}}) {
        box->ChangeText({line});
        player().wait(0.1f);
        EXPECT_EQ(typewriter->length(), units) << line;
        EXPECT_EQ(typewriter->node().children().size(), icons) << line;
    }
}

TEST_F(StoryTest, IsToldOnTheStageOfABattle) {
    begin("Setting");
    // The battle is entered as the game does it: the scene changes only in the reply, which
    // carries the entry that the battle needs.
    Game::Connect::Request(Http::Battle::BattleEntryRequest::Create(1, 1, 2, GameServer::guestHelper),
                           [](const std::shared_ptr<Http::Battle::BattleEntryResponse>& entry) {
                               Sys::Scene::Manager::Change(Game::Load::ToBattle({.response = entry, .id = 1}));
                           });
    reach("Battle");
    // The fight plays itself up to the story, so the wait has to cover whole rounds.
    player().patience = 120;
    player().tap("btnAuto");
    await("陛下");
    picture("story 8 battle");
    readOnTo("何を捨てて");
    picture("story 8 battle boss");
    tapScreen();
    // The story's menu goes with the story, while the battle stays.
    EXPECT_TRUE(player().waitUntil([&] { return !player().sees("buttonMenu"); }));
}

TEST_F(StoryTest, ExplainsAScreenStepByStep) {
    beginLesson(R"(
        == 001
        focus 0
        note low: ここに[cus color=gold]タブ[cus color=end]があります。<BR>[cus icon=item_ic_gold]はかかりません。 | 甲
        note: 二つめ | 乙
        [2] note: 別の道 | 丙
        unfocus
        tap 7
        tap 1
        note: 来ない | 丁
        == 002
        page hero_trial: 戦い | 戰鬥
          subtitle: 弱点を突こう | 弱點
          text: 弱点を突くと、行動回数が増えます。 | 甲
        page gem: 宝石 | 寶石
          text: 最後 | 乙
        press 0 small
        == 003
        wait 100
        event open 2
        == 004
        note: 押して | 甲
        tap 0)");
    const auto tab = player().find(text("setting_sound"))->parent();
    // The spotlight uses the target's tag for itself, so it gets one beforehand to show that it is
    // given back.
    tab->setTag("its own");
    startStep(1, {tab->parent(), tab});
    await("タブ");
    picture("tutorial 1 note");
    readOnTo("二つめ");
    // There are two targets, so tap 7 has none and is passed over; the step halts at tap 1. The
    // line marked [2] is left out, as no answer was chosen.
    tapScreen();
    await(text("drama_tap"));
    EXPECT_FALSE(reads("二つめ"));
    // Neither a tap beside the spot nor back may end the step. Tapping the spot does, and the note
    // after it in the script isn't told.
    tapScreen();
    player().back();
    picture("tutorial 2 tap");
    EXPECT_FALSE(ending);
    player().tap("spot");
    EXPECT_EQ(awaitEnding(), Tutorial::Ending::Tapped);
    EXPECT_EQ(ending->target, 1);
    EXPECT_EQ(tab->tag(), "its own");

    startStep(2, {tab});
    await("1/2");
    // On the first of two pages back changes nothing; on the last it closes them and the step goes
    // on.
    player().back();
    picture("tutorial 3 page");
    player().tap("btn_nextpage");
    player().back();
    await(text("drama_long_press"));
    picture("tutorial 4 press");
    // A short tap isn't enough where a long press is asked for.
    player().tap("spot");
    EXPECT_FALSE(ending);
    player().hold("spot", 0.7f);
    EXPECT_EQ(awaitEnding(), Tutorial::Ending::LongPressed);

    // The script's wait must run out even while the world's time stands still. The event's words
    // come back as three, the unused one empty.
    engine::World::current().setTimeScale(0);
    startStep(3);
    EXPECT_EQ(awaitEnding(), Tutorial::Ending::Event);
    EXPECT_THAT(ending->event, testing::ElementsAre("open", "2", ""));
    engine::World::current().setTimeScale(1);

    // The note steps aside, and who is quicker than the spotlight needs no second tap.
    const auto onScreen = [](const Ref<Node>& node) {
        return node->above<engine::Canvas>()->toScreen(node->position());
    };
    const auto middle = Node::create("middle", &tab->above<engine::Canvas>()->node());
    middle->makeRect();
    startStep(4, {middle});
    await("押して");
    player().wait(0.3f);
    EXPECT_GT(std::abs(onScreen(player().find("drama_tutorial_sysmsg")).y - onScreen(middle).y), 100);
    player().touch(onScreen(middle));
    player().lift();
    EXPECT_EQ(awaitEnding(), Tutorial::Ending::Tapped);

    screen->run(finishLesson());
    EXPECT_TRUE(player().waitUntil([&] { return !Tutorial::isDue(lesson); }));
    EXPECT_THAT(own->pendingTutorials, testing::IsEmpty());
    // With the lesson finished, a step returns Quit at once instead of telling anything.
    startStep(1);
    EXPECT_EQ(awaitEnding(), Tutorial::Ending::Quit);
}

TEST_F(StoryTest, AStepAlwaysReturnsAndLeavesNothingBehind) {
    beginLesson("== 001\nnote: 説明 | 甲\n== 002\nnote: 続き | 乙");
    // The script has no part 9, so the step gets a dialog and ends with Quit. That closes the
    // lesson for the whole visit, even for a newly made object of it.
    startStep(9);
    closeDialog();
    EXPECT_EQ(awaitEnding(), Tutorial::Ending::Quit) << "it couldn't be had";
    lesson = offered();
    startStep(1);
    EXPECT_EQ(awaitEnding(), Tutorial::Ending::Quit) << "the lesson is over for this visit";

    begin("Setting");
    const auto tab = player().find(text("setting_sound"));
    startStep(1, {tab});
    await("説明");
    // Stopping the routine in the middle must take the note away and free the target's tag.
    step.stop();
    player().wait(0.1f);
    EXPECT_FALSE(reads("説明"));
    EXPECT_EQ(tab->tag(), "");

    // Another story takes its place; that one's end starts a third.
    startStep(1);
    // The new story is created from within the end of the old one, so End must not clear away what
    // its own end action has just put up.
    ViewOnDrama::Create("igt/999/001", {.endAction = [] { ViewOnDrama::Create("igt/999/002", {}); }});
    EXPECT_EQ(awaitEnding(), Tutorial::Ending::Quit);
    await("説明");
    ViewOnDrama::End();
    await("続き");
    tapScreen();
    EXPECT_TRUE(player().waitUntil([] { return !ViewOnDrama::GetInstance(); }));
    // The tap gets through only if nothing is left lying over the screen.
    player().tap(text("setting_sound"));
}

TEST_F(StoryTest, ATutorialHoldsWhenTheServerIsSlowOrRefuses) {
    beginLesson("== 001\nnote: 説明 | 甲\n== 002\nnote: 続き | 乙");

    // The answer to one that has been replaced doesn't end its successor.
    server.expect({.url = "Drama.do", .delay = 0.3, .text = R"({"commands": []})"});
    const int told = server.count("Drama.do");
    ViewOnDrama::Create("igt/999/001", {.endAction = [] { ADD_FAILURE(); }});
    // Waits until the first request is out; otherwise the slow, empty reply could be used up by
    // the story that replaces it.
    EXPECT_TRUE(player().waitUntil([&] { return server.count("Drama.do") > told; }));
    startStep(2);
    await("続き");
    // The late reply has to be in before the check, or an ending that it wrongly caused would be
    // missed.
    waitForReplies(player());
    EXPECT_FALSE(ending);
    tapScreen();
    EXPECT_EQ(awaitEnding(), Tutorial::Ending::Told);

    refuse("IngameTutorialEnd.do");
    // Kept to see that the routine comes to its end even though the server refuses.
    const auto finishing = screen->run(finishLesson());
    closeDialog();
    EXPECT_TRUE(player().waitUntil([&] { return !finishing.isRunning(); }));
    EXPECT_FALSE(Tutorial::isDue(offered())) << "in this visit";
    begin("Setting");
    // The server still has the lesson pending, so a new session offers it again.
    EXPECT_TRUE(Tutorial::isDue(offered()));
}

TEST_F(StoryTest, EverybodyHasAFace) {
    begin("Setting");
    const auto root = ZORNFW::uGUI::Manager::Create("Prefabs/Drama/drama_ui");
    root->get<Game::Drama::DramaPlayer>()->BlackBG(true);
    const char* faces[] = {"idle", "smile", "angry", "sad", "surprised"};
    int count = 0, loaded = 0;
    for (const char* name : {"male", "female", "dorrin", "fendra", "korvish", "ombra", "tansy", "velka", "haskel",
                             "lunetta", "tollek", "miravel", "graveward", "wendle"}) {
        const auto place = Node::create(name, root);
        // Four to a row, 156 apart, rows 280 apart. The sixth, at count 5, stands at x = 1 * 156 -
        // 234 = -78 and y = 420 - 1 * 280 = 140. The count goes up only in the call to Load below,
        // after the place is set.
        place->makeRect().setAnchoredPosition({count % 4 * 156 - 234, 420 - count / 4 * 280});
        place->setLocalScale(glm::vec3(0.44f));
        Game::Chara::View::Load(name, place, faces[count++ % 5], [&](const auto&) { ++loaded; });
    }
    // Figures load in their own time, so the picture waits for as many callbacks as there were
    // calls.
    EXPECT_TRUE(player().waitUntil([&] { return loaded == count; }));
    picture("characters");
}

}  // namespace

/*
 * Plays the lessons that come up during a battle and checks when each begins, what it wants done
 * and when it counts as learned. enterWith puts the lesson ids both among the player's pending
 * tutorials and into the battle's entry reply. A test then goes through the pages in the order
 * they come, with obey for a page that points at a target and read for one that only talks. The
 * pending set is also the evidence: hasLearned waits until an id has left it.
 */
#include "game/common/session/Session.h"
#include "game/features/devil/Attribute.h"
#include "game/http/define/Tutorial.h"
#include "game/http/tutorial/messages.h"
#include "tests/play/hud/Fight.h"

namespace tests {
namespace {

namespace Lesson = Ashgrove::Server::Define::Tutorial;

// Fight's constructor empties the pending set, so each test starts without lessons of its own.
struct Lessons : Fight {
    static engine::Ref<engine::Node> target(int number) {
        return engine::World::current().findByTag("tutorial_tgt_node_" + std::to_string(number));
    }
    // Reads on, and does what a page asks for to the target that it points at.
    void obey(int number, float seconds = 0) {
        // A failed ASSERT leaves only this helper, and the test itself goes on after it.
        ASSERT_TRUE(player().waitUntil([&] { return isTold() && target(number); })) << player().screen();
        // Taken once, so every try touches the spot where the target was first seen.
        const glm::vec2 place = placeOf(*target(number));
        keepPage();
        // Touches again until the page or its target is gone. With seconds at 0.7 each touch is a
        // long press; 60 tries then last about 60 × 0.95 = 57 seconds, against 15 for plain taps.
        for (int tries = 0; isTold() && target(number); ++tries) {
            ASSERT_LT(tries, 60) << player().screen();
            player().touch(place);
            player().wait(seconds);
            player().lift();
            player().wait(0.25f);
        }
    }
    void read() {
        ASSERT_TRUE(player().waitUntil(isTold)) << player().screen();
        player().wait(1);
        keepPage();
        // An illustrated page has a button of its own to close it; whatever is still told after
        // that is read by tapping.
        if (player().sees("tutorial_illustration_dialog")) player().tap(text("common_close"));
        readUntil([] { return !isTold(); });
        player().wait(0.3f);
    }
    void enterWith(std::vector<int> lessons, std::function<void(Entry&)> change = standOff) {
        // Adds to what is pending and removes nothing, so a test that enters repeatedly must clear
        // the set itself.
        own->pendingTutorials.insert(lessons.begin(), lessons.end());
        enterQuest(1, [lessons, change](Entry& entry) {
            // Runs first, so whatever the change does to igts is replaced by the lessons listed
            // here. Id 411, for instance, gets the path "igt/411/".
            change(entry);
            entry.igts = {};
            for (const int id : lessons)
                entry.igts.entries().push_back(std::make_shared<Ashgrove::Http::Tutorial::SCInGameTutorial>(
                    id, "igt/" + std::to_string(id) + "/"));
        });
    }
    bool hasLearned(int lesson) {
        return player().waitUntil([&] { return !own->pendingTutorials.contains(lesson); });
    }

    void keepPage() {
        // Counts up before naming, so the first page kept in a test ends in 1. The test's name
        // keeps the pictures of different tests apart.
        picture(std::string("hud_") + testing::UnitTest::GetInstance()->current_test_info()->name() +
                std::to_string(++pages));
    }

    int pages = 0;
};

TEST_F(Fight, TheChatsLessonStopsTheAutomaticBattle) {
    constexpr int lesson = Ashgrove::Server::Define::Tutorial::INGAME_CHAT;
    // Only the pending set is filled here; the entry's igts stay as the server sent them.
    own->pendingTutorials = {lesson};
    enterQuest(1, standOff);
    awaitCommand();
    player().tap("btnAuto");
    player().find("autoOn");
    player().tap("btn_notice");
    player().waitUntil(isTold);
    readUntil([&] { return !isTold(); });
    // Goes back only when the lesson is struck off and no request is still under way.
    player().waitUntil([&] { return own->pendingTutorials.empty() && engine::HttpExchange::count() == 0; });
    player().wait(0.3f);
    player().back();
    player().find("btnAuto");
    player().wait(0.3f);
    // The computer was switched on before the chat was opened, and must be off once it is closed.
    EXPECT_FALSE(player().sees("autoOn") || player().sees("inpTalk"));
}

TEST_F(Lessons, TheFirstBattleTeachesANewPlayer) {
    phone.emplace(server);
    phone->reachFirstTitle();
    player().tap("btnPermitStart");
    phone->nameYourself("Ashe", true);
    // This battle isn't entered through enter, which sets the patience for the others.
    player().patience = 20;
    readUntil([&] { return phone->scene() == "Battle"; });
    obey(1);
    EXPECT_TRUE(player().waitUntil([&] { return !isAsked(); })) << "the tap on the page has attacked";
    read();
    fightUntil([&] { return battle().model.wave().wave == 2; });
    obey(2);
    EXPECT_TRUE(player().waitUntil([&] { return battle().IsPause(); })) << "the skill's hit is explained";
    read();
    player().wait(0.2f);
    EXPECT_FALSE(battle().IsPause());

    // It can't be lost.
    fightUntil([&] { return isAsked() && battle().model.wave().wave == 3; });
    read();
    const auto& party = battle().model.PlayerGroup();
    // Takes from each unit all the HP it has: one with 120 gets -120. The party is then expected
    // to stand again instead of losing.
    for (auto* unit : party) unit->incHP(-unit->HP(), true);
    player().tap("btnPass");
    fightUntil([&] { return party.DeadCount() == 0; });
    fightToTheEnd();
    // Going from wave 1 to 2 and from 2 to 3 makes two requests.
    EXPECT_EQ(server.count("TutorialBattleNext.do"), 2);
}

TEST_F(Lessons, ComeOneWithEachCommand) {
    using namespace Lesson;
    // The checks below follow the order of this list. From the third lesson on, a pass brings up
    // the next one.
    enterWith({INGAME_AUTO_BATTLE, INGAME_BATTLE_LONG_PRESS, INGAME_DEVIL_ANALYSE, INGAME_BATTLE_TARGET,
               INGAME_BATTLE_ITEM_USE, INGAME_BATTLE_MP});
    read();
    EXPECT_TRUE(hasLearned(INGAME_AUTO_BATTLE));

    // This lesson has two halves, each begun by a long press that opens a page. The first page
    // closes without the player's help, the second has to be left with back.
    obey(0, 0.7f);
    reach("DevilSimple");
    read();
    reach("Battle");
    obey(0, 0.7f);
    reach("DevilSkillSimple");
    read();
    player().back();
    EXPECT_TRUE(hasLearned(INGAME_BATTLE_LONG_PRESS));

    player().tap("btnPass");
    obey(1);
    read();
    EXPECT_TRUE(hasLearned(INGAME_DEVIL_ANALYSE));

    player().tap("btnPass");
    obey(1);
    EXPECT_TRUE(hasLearned(INGAME_BATTLE_TARGET));
    // The lesson's tap must have picked the second enemy, as the index counts from 0.
    player().find(battle().model.EnemyGroup().getUnitByIndex(1)->Name());

    player().tap("btnPass");
    obey(0);
    read();
    EXPECT_TRUE(hasLearned(INGAME_BATTLE_ITEM_USE));
    player().back();

    player().tap("btnPass");
    read();
    EXPECT_TRUE(hasLearned(INGAME_BATTLE_MP));
}

TEST_F(Lessons, OneWhoseEndIsRefusedMakesWayForTheNext) {
    using namespace Lesson;
    enterWith({INGAME_AUTO_BATTLE, INGAME_BATTLE_MP});
    // Queued before the page is read, because reading to its end is what sends this request.
    server.expect({.url = "IngameTutorialEnd.do", .refusal = GameServer::Refusal{1, "refused"}});
    read();
    player().tap(text("common_close"));
    player().wait(2);
    // The next lesson may follow at once or only at the next command, so the turn is passed only
    // if nothing is told yet.
    if (!isTold()) player().tap("btnPass");
    read();
    EXPECT_TRUE(hasLearned(INGAME_BATTLE_MP));
}

TEST_F(Lessons, ThatCannotBeToldDoNothingAndComeAgain) {
    using namespace Lesson;
    for (const int lesson :
         {INGAME_BATTLE_LONG_PRESS, INGAME_DEVIL_ANALYSE, INGAME_BATTLE_ITEM_USE, INGAME_BATTLE_MP}) {
        SCOPED_TRACE(lesson);
        // Without the reset, enter would keep the old phone, and without the clear, the lessons of
        // earlier rounds would still be pending.
        phone.reset();
        own->pendingTutorials.clear();
        enterWith({lesson});
        server.expect({.url = "Drama.do", .refusal = GameServer::Refusal{1, "refused"}});
        player().tap(text("common_close"));
        player().wait(2);
        EXPECT_TRUE(isAsked());
        // Still the first action: the failed lesson has neither used up the turn nor, as the next
        // check shows, left the menu open.
        EXPECT_EQ(battle().model.ActionNum, 1);
        EXPECT_FALSE(hud()->menu->isShown());
        player().tap("btnPass");
        awaitCommand();
        player().wait(1);
        EXPECT_FALSE(isTold()) << "once for each visit";
        // Not told again in this battle, but still pending with the server and still in the
        // client's list, so a later battle can bring it.
        EXPECT_TRUE(own->pendingTutorials.contains(lesson));
        EXPECT_TRUE(Ashgrove::Common::Context::IsInGameTutorialList(lesson));
    }
}

TEST_F(Lessons, WaitUntilThePlayerHasClosedWhatLiesOverTheBattle) {
    enterWith({Lesson::INGAME_BATTLE_MP}, [](Entry& entry) {
        standOff(entry);
        for (auto& enemy : entry.enemies) enemy.agi = 999;  // they move first
    });
    // The long press below reads the second status item, so the items must be there first. As the
    // enemies begin, there is time for it before the first command.
    player().waitUntil([&] { return hud() && hud()->status->isShown() && !hud()->status->items().empty(); });
    player().tap("btnAuto");
    player().hold("status/unit" + std::to_string(hud()->status->items()[1]->Devil().Uniq()), 0.7f);
    reach("DevilSimple");
    player().waitUntil([&] { return isTold() || battle().model.ActionNum > 0; });
    // Gives the lesson time to appear wrongly over the open page.
    player().wait(3);
    picture("hud_page_over_lesson");
    EXPECT_FALSE(isTold());
    player().back();
    read();
    EXPECT_TRUE(hasLearned(Lesson::INGAME_BATTLE_MP));
    picture("hud_taken_over");
    EXPECT_TRUE(isAsked()) << "and plays on without the computer";
}

TEST_F(Lessons, ExplainAssistsAndAHitThatCameToNothing) {
    using namespace Lesson;
    enterWith({INGAME_BATTLE_ASSIST, INGAME_DEVIL_ANALYSE_PHYSICAL}, [](Entry& entry) {
        overwhelm(entry);
        // Comes after overwhelm, so that even its strong blows come to nothing against the first
        // enemy, which is what this lesson is about.
        entry.enemies[0]->wk = entry.enemies[0]->st = 0;
        entry.enemies[0]->av = Ashgrove::Game::Attribute::Resistible;
    });
    // Stops at the first page without reading it, since what is waited for and what would be read
    // are the same.
    fightUntil(isTold);
    read();
    EXPECT_TRUE(hasLearned(INGAME_DEVIL_ANALYSE_PHYSICAL));

    // The party's blows do nothing to this enemy, so it is taken out by hand to let the fight go
    // on.
    battle().model.EnemyGroup().getUnitByIndex(0)->incHP(-9999);
    fightUntil([&] { return player().sees(text("battle_assist_send_emergency")); });
    read();
    player().hold("support/skill", 0.7f);  // it has no details to show
    player().waitUntil(isTold);
    EXPECT_TRUE(player().sees("battle_get_info")) << "while it is spoken of";
    read();
    EXPECT_EQ(server.count("BattleAssistSend.do"), 1);
    player().find("battle_assist_support_skill");
    read();
    EXPECT_TRUE(hasLearned(INGAME_BATTLE_ASSIST));
}

TEST_F(Lessons, LeadThroughTheFirstTalk) {
    enterWith({Lesson::INGAME_DEVIL_TALK});
    obey(0);
    readUntilSeen(worded("話しに来た", "來聊天"));
    player().tap(worded("話しに来た", "來聊天"));
    readUntilSeen(worded("どうぞ", "請用"));
    // Outside the lesson a contract can be made at this point of a talk; here the player is led to
    // the gift.
    EXPECT_FALSE(player().sees("btnContract"));
    player().tap(worded("どうぞ", "請用"));
    readUntil([&] { return isAsked(); });
    EXPECT_TRUE(hasLearned(Lesson::INGAME_DEVIL_TALK));
}

}  // namespace
}  // namespace tests

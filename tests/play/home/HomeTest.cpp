/*
 * Plays the Home screen from its first greeting to its menu, challenge tasks and schedule. Tests
 * prepare the player's record and hooks that alter the server's replies, then enter with begin,
 * since Home takes its content from the reply it gets on entry. After that they tap through the
 * dialogs in the order in which Home has to show them, and check pictures, request counts and the
 * player's balance. Some replies hold unknown ids or failing files, to show what Home can do
 * without.
 */
#include "engine/space/Camera.h"
#include "framework/ab/Manager.h"
#include "game/common/session/Session.h"
#include "game/features/order/orders.h"
#include "game/features/playerinfo/Model.h"
#include "game/http/define/Game.h"
#include "game/http/define/LockMenu.h"
#include "game/scenes/Home/Argument.h"
#include "server/deeds.h"
#include "server/home.h"
#include "server/prizes.h"
#include "tests/play/Journey.h"
#include "tests/play/replies.h"

namespace tests {
namespace {

using namespace Ashgrove;
using GameServer::HomeResponse;
namespace Define = Ashgrove::Server::Define;

struct HomeTest : Journey {
    // Takes the record by value and moves it into the shared pointer. Callers that pass a braced
    // list have to name the type, as it cannot be deduced from braces.
    template <class Record>
    static std::shared_ptr<Record> shared(Record record) {
        return std::make_shared<Record>(std::move(record));
    }
    void close() { player().tap(text("common_close")); }
    // Waits for a text to vanish, so that a later find of the same text cannot hit the old one.
    void expectGone(const std::string& what) {
        EXPECT_TRUE(player().waitUntil([&] { return !player().sees(what); })) << what;
    }
};

TEST_F(HomeTest, ShowsThePartyAndWhatGoesOn) {
    // Ends far enough ahead to last through the whole test; the 200% label tapped below depends on
    // it.
    own->boosts = {{Define::Game::ITEM_EFFECT_GOLD_BOOST, game.clock.now() + 90'000'000}};
    GameServer::sendPresent(*own, GameServer::macca(1), "");
    onHome(game, [](GameServer::Player&, HomeResponse& reply) {
        reply.is_order = true;
        reply.menus = {shared<Http::Game::SCMainMenu>({2, 1, ""}), shared<Http::Game::SCMainMenu>({5, 0, "NEW"})};
        reply.party.entries().push_back(1);  // one too many, and of no kind
    });
    begin("Home");
    EXPECT_TRUE(player().find("NEW"));
    player().wait(1);
    picture("home");
    player().tap("200%");
    player().wait(0.3f);
    EXPECT_THAT(player().screen(), testing::HasSubstr(worded("獲得魔貨", "獲得的魔幣")));
    // Opening the second balloon has to close the first, so the text about macca must be gone.
    player().tap("EXP");
    player().wait(0.3f);
    EXPECT_THAT(player().screen(), testing::AllOf(testing::HasSubstr(worded("イベント開催中", "活動舉辦中")),
                                                  testing::Not(testing::HasSubstr(worded("獲得魔貨", "獲得的魔幣")))));

    const auto& eye = engine::World::current().findByName("home")->below<engine::Camera>().front()->node();
    EXPECT_TRUE(player().waitUntil([&] { return eye.position().z < 1.2f; })) << "the camera visits a devil";
    picture("home_close_up");
}

TEST_F(HomeTest, LooksRightInChineseOnATallPhone) {
    // Language and size are set before begin, so the game starts with them.
    language = "zh";
    size = {720, 1560};
    begin("Home");
    player().wait(1);
    picture("home");
    player().tap("btnMenu");
    reach("Menu");
    picture("menu");
    EXPECT_FALSE(player().sees("btnHome"));
}

TEST_F(HomeTest, WelcomesThePlayerStepByStep) {
    own->pendingTutorials = {Define::Tutorial::INGAME_CHALLENGE_TASK};
    own->clearedQuests = {1};
    // The counter lives in the mutable lambda and keeps its value from one Home reply to the next.
    // Season rewards and the recommended item come with the first reply only, daily prizes with
    // every one, so a second visit must not depend on the first reply being repeated.
    onHome(game, [homecoming = 0](GameServer::Player&, HomeResponse& reply) mutable {
        const Http::Array<Http::Prize::SCPrize> prizes = {shared(GameServer::cp(30)), shared(GameServer::macca(500))};
        if (++homecoming == 1) {
            reply.tier_reward = shared<Http::Home::SCPvpTier>({{2, prizes}, "シルバーに到達しました。", 1280});
            reply.rank_reward = shared<Http::Home::SCPvpRank>({17, prizes, "17位でした。"});
            reply.reccomend_item = shared(Http::Shop::SCProductItem());  // may be sold out when the player comes back
        }
        reply.daily_prizes = {shared<Http::Prize::SCDailyPrize>({prizes, 0})};
    });
    begin();
    reach("Notice");
    goTo(Destination::named("Gacha"));  // as a link in the news does
    reach("Gacha");
    player().back();
    reach("Home");
    // The tier's 1280 has to be shown before the rank's 17.
    for (const char* number : {"1280", "17"}) {
        player().find(number);
        EXPECT_TRUE(waitForReplies(player()));
        picture(std::string("season_") + number);
        // Compared as a string, since == on two char pointers would compare addresses.
        if (number == std::string("17")) {  // a prize's details come and go without moving the sequence on
            player().tap("rankPage.trs_items/tire_position_item/item_icon");
            reach("ItemSimple");
            player().back();
            reach("Home");
        }
        player().tap("tier_dialog/wall");
    }
    // Two dialogs are closed in turn, and before each the tutorial's drama must not have been
    // asked for yet.
    for (int day = 0; day < 2; ++day) {
        EXPECT_EQ(server.count("Drama.do"), 0);
        close();
        player().wait(0.3f);
    }
    EXPECT_TRUE(player().waitUntil([&] { return server.count("Drama.do") == 1; })) << "the tutorial comes last";
}

TEST_F(HomeTest, TheMenuBarKeepsItsLocksAndLeadsAway) {
    own->locks = {Define::LockMenu::MAINMENU_COMP, Define::LockMenu::FRIEND};
    begin("Home");
    for (const char* locked : {"btnParty", "btnFriend"}) {
        player().tap(locked);
        EXPECT_TRUE(player().find(text("game_lock_msg")));
        // Both locked buttons show the same message, so the first has to be gone before the second
        // is tapped.
        expectGone(text("game_lock_msg"));
    }
    player().tap("btnHome");
    player().tap("btnMenu");
    reach("Menu");
    EXPECT_EQ(server.count("Home.do"), 1) << "the tab of the screen itself does nothing";
    picture("menu");

    player().tap(text("menu_invite"));
    EXPECT_TRUE(player().waitUntil([&] { return phone->openedPages.size() == 1; }));
    // The second invitation gets an address that is no web page. It must not be opened, so the
    // list of opened pages still holds just the first one at the end.
    server.expect({.url = "quarvel/QuarvelInvite.do", .text = R"({"res_code":0,"invite_url":"file:///etc/passwd"})"});
    player().tap(text("menu_invite"));
    player().tap("btn_back");
    reach("Home");
    EXPECT_THAT(phone->openedPages, testing::ElementsAre(testing::StartsWith("https://")));

    // Set by hand while Home is already showing, so the screen has to notice the flag without
    // being entered again.
    Ashgrove::session.QuarvelRewardMessage = "招待の報酬";
    Ashgrove::session.HasNewQuarvelRewardMessage = true;
    EXPECT_TRUE(player().find("招待の報酬"));
}

TEST_F(HomeTest, ChallengeTasksPayUntilTheirCategoryIsComplete) {
    // Noted before Home opens, so there are finished tasks whose reward can be taken at once.
    note(*own, GameServer::Deed::questCleared);
    note(*own, GameServer::Deed::partyEdited);
    const int macca = own->macca;
    game.onReply.push_back([macca](GameServer::Player& player, Http::Response& reply) {
        // Adds the order to a single reply, the first one after the reward is paid and the test
        // has set the "order" deed. The erase comes last on purpose: it uses up the deed and is
        // reached only when the other two conditions let it.
        if (reply.orders || player.macca == macca || player.deeds.erase("order") == 0) return;
        reply.orders = {shared<Http::Mission::SCOrder>(
            {shared<Http::Mission::SCMessage>({"最初の挑戦", "チャレンジの報酬を受け取る"}),
             {nullptr, shared<Http::Mission::SCMessage>({"次の挑戦", ""})},
             {},
             ""})};
    });
    begin("Home");
    own->deeds["order"] = 1;
    player().tap("btnReceive");
    close();
    player().find("最初の挑戦");
    picture("order_achieved");
    player().tap("btnWall");
    player().find("次の挑戦");
    player().tap("btnWall");
    EXPECT_EQ(own->macca, macca + 3000);
    // The balance the client shows has to follow the server's, not just the server's own sum.
    EXPECT_EQ(Game::PlayerInfo::Model::Macca(), own->macca);

    player().tap("btnClose");
    player().tap("challenge_task_ui/btnOpen");
    player().tap("btnQuestList");
    player().find(text("challenge_task_received"));
    picture("challenge_list");
    player().tap("trsContent/challenge_task_item/challengeTask/trsItemRoot/item_icon");
    reach("ItemSimple");
    picture("challenge_prize");
    player().back();  // closes what lies on top
    reach("Home");
    player().find("challenge_task_list");
    // One reward was taken from Home and two are left in the list, which makes the three requests
    // counted at the end.
    for (int left = 2; left > 0; --left) {
        player().tap("challenge_task_item/challengeTask/btnReceive");
        player().back();  // neither the list nor Home hears it
        player().wait(1);
        close();
    }
    player().find(text("challenge_task_complete"));
    picture("challenge_complete");
    close();
    // A complete category gives way to a task of another one.
    EXPECT_TRUE(player().find(worded("悪魔を召喚しよう", "召喚惡魔")));
    EXPECT_EQ(server.count("ChallengeTaskReceive.do"), 3);
}

TEST_F(HomeTest, DoesWithoutAnUnknownTierOrDevilButNotWithoutItsStage) {
    onHome(game, [](GameServer::Player&, HomeResponse& reply) {
        // Neither tier 999 nor devil 1 is known to the game. Home has to skip both and go on, so
        // the close-up falls to the next devil of the party.
        reply.tier_reward = shared<Http::Home::SCPvpTier>({{999, {}}, "", 0});
        reply.party.entries().front() = 1;
    });
    begin("Home");
    const auto& eye = engine::World::current().findByName("home")->below<engine::Camera>().front()->node();
    player().patience = 15;
    EXPECT_TRUE(player().waitUntil([&] { return eye.position().z < 1.2f; })) << "the camera visits the second devil";
    player().tap("btnMenu");
    reach("Menu");

    // With the cached copy removed, going back has to fetch the stage again, and the server now
    // answers 404 each time.
    ZORNFW::Ab::Manager::RemoveCacheFile(*ZORNFW::Ab::Manager::GetData("home.scene"));
    server.expect({.url = usualFiles + "assets/home.scene", .times = 99, .status = 404});
    player().back();
    // Three failed attempts are confirmed one after the other before the game gives up and returns
    // to the title.
    for (int attempt = 0; attempt < 3; ++attempt) {
        close();
        player().wait(1);
    }
    reach("Title");
    // The errors were provoked here, so they are cleared before the test ends.
    phone->errors.clear();
}

// The phone's own clock is months away from the server's.
TEST_F(HomeTest, TheScheduleLeadsToAGateThatHasOpenedMeanwhile) {
    // 7 * 3600 - 20 = 25180 seconds after noon is 18:59:40, so the gate opens twenty seconds
    // later. The patience of 40 set below covers that wait.
    game.clock.pass(7 * 3600 - 20);  // from noon to the last of the hour in which it is closed
    begin("Home");
    player().tap("btnGate");
    player().find(text("map_close_time_msg"));
    picture("home_gate_closed");
    player().patience = 40;
    player().find(text("map_open_time_msg"));
    player().tap("btnMove");
    reach("DungeonSelect");
}

}  // namespace
}  // namespace tests

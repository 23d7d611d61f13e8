/*
 * Plays the map, its quest list and its panel from the player's side: each phone test taps nodes
 * by name and waits for the scene that has to follow. Most tests first change own, the player's
 * record on the server, and then open a scene with begin or beginAt. The outcome is read in
 * several places: the scene that is up, texts on the screen, requests counted by server.count, and
 * what has been written back into own. Replies can be altered with onMap and refused with
 * server.expect, which have to be in place before the tap that sends the request. The last test
 * needs no phone and calls destinationOf directly.
 */
#include "game/battle/skip.h"
#include "game/common/settings/preferences.h"
#include "game/http/define/LockMenu.h"
#include "game/http/define/Tutorial.h"
#include "game/scenes/Map/Model.h"
#include "server/dungeons.h"
#include "server/map.h"
#include "server/news.h"
#include "server/stamina.h"
#include "tests/play/lessons.h"
#include "tests/play/map/MapJourney.h"

namespace tests {
namespace {

using MapStory = MapJourney;
namespace Locks = Ashgrove::Server::Define::LockMenu;

TEST_F(MapStory, LeadsFromHomeToAHelperAndBackToTheSameQuest) {
    begin("Home");
    player().tap(text("main_menu_story"));
    reach("Map");
    player().wait(4);
    picture("map");
    player().tap("area_103/btn");
    reach("Map.QuestList");
    picture("map_quests");

    // The lock on the second tab has to answer with the name of this very area and the level that
    // comes before, normal.
    player().tap("tabs[1].locked");
    player().find(
        Ashgrove::GetText("map_lock_difficulty", worded("忘れ時計塔", "遺忘鐘塔"), text("quest_level_normal")));
    player().tap("quest_10303");
    reach("Helper");
    // Going back from the helpers must not fall through to the map: the list comes up again and
    // still holds the quest that was tapped.
    player().back();
    reach("Map.QuestList");
    player().find("quest_10303");
    player().back();
    reach("Map");
}

TEST_F(MapStory, RemembersTheLevelAndKeepsLockedQuestsShut) {
    language = "zh";
    size = {720, 1560};
    beginAt("Map.QuestList", {.dungeon_id = 101});
    player().tap(text("quest_level_hard"));
    player().find("quest_20102");
    // The hard tab is level 2. It is kept outside of the scene, so it outlasts the quest list.
    EXPECT_EQ(Ashgrove::Common::Static::QuestLevel.get(), 2);
    player().tap("quest_20102/goLock");
    picture("map_quests");
    EXPECT_EQ(phone->scene(), "Map.QuestList");

    // Holding for 0.8 seconds opens the devil's details, where a short tap on the quest would set
    // out for it.
    player().hold("quest_20101/devils[0]", 0.8f);
    reach("DevilSimple");
    player().back();
    reach("Map.QuestList");
    player().tap("btnDrop");
    reach("Drop");
    player().back();
    reach("Map.QuestList");
    player().tap("btnSetting");
    player().tap("tglDramaRead");
    picture("map_setting");
    player().back();
    reach("Map.QuestList");
    // Checked only when the settings have been left and the list is back; by then the switch has
    // to have reached the server's record.
    EXPECT_EQ(own->setting.skip_readed, 0);
    player().back();
    reach("Map");
    player().wait(1);
    picture("map");
}

TEST_F(MapStory, AQuestThatIsOnlyAStoryGivesItsPrizeOnce) {
    own->clearedQuests = {10101, 10102, 10103, 10104};
    // The prize has to raise the count by exactly one further down, so there must be a summoner
    // whom the player still lacks.
    std::erase_if(own->summoners.entries(), [](const auto& summoner) { return summoner->id == 2; });
    const size_t summoners = own->summoners.size();
    // Reads from the opening of the story back to the quest list. With isRefused there is a dialog
    // in between, which has to be closed before the list can be reached.
    const auto readToTheEnd = [&](bool isRefused = false) {
        reach("Drama");
        // The comma operator asks for the skip again at every poll, and only the sight of btn_next
        // ends the wait.
        player().waitUntil([&] { return phone->skipStory(), player().sees("btn_next"); });
        player().tap("btn_next");
        if (isRefused) closeDialog();
        reach("Map.QuestList");
    };
    beginAt("Map.QuestList", {.dungeon_id = 102});
    picture("map_drama_quest");
    // This answers one request only: the first reading fails, and the second, further down, goes
    // through and brings the prize.
    server.expect({.url = "DramaQuest.do", .refusal = GameServer::Refusal{1, "Not now."}});
    player().tap("quest_10201");
    readToTheEnd(true);
    // Leaves a second for a prize dialog to come up, as the check below would otherwise pass too
    // early.
    player().wait(1);
    EXPECT_FALSE(player().sees(text("common_close"))) << "nothing has been given";
    EXPECT_EQ(own->summoners.size(), summoners);
    player().tap("quest_10201");
    readToTheEnd();
    player().tap(text("common_close"));
    EXPECT_EQ(own->summoners.size(), summoners + 1);
    // Read for the third time, the story brings no prize dialog. None is closed here, so the tap
    // on quest_10202 has to get through at once.
    player().tap("quest_10201");
    readToTheEnd();
    player().tap("quest_10202");
    reach("Helper");

    // The last one tells what is left to do.
    own->clearedQuests.insert({10202, 10203, 10204, 10301, 10302, 10303});
    beginAt("Map.QuestList", {.dungeon_id = 103});
    player().tap("quest_10304");
    reach("Drama");
    // No btn_next is awaited here, unlike in readToTheEnd: skipping goes on until the list itself
    // is back.
    player().waitUntil([&] { return phone->skipStory(), phone->scene() == "Map.QuestList"; });
    player().tap(text("common_close"));
    player().find(worded("第一章をすべて終えました", "第一章已全部完成"));
}

TEST_F(MapStory, OffersToRefillWhenApAreShort) {
    // 7 AP are too few for quest_10303. The tap must then neither leave the list nor ask the
    // server for helpers.
    own->ap = {7, game.clock.now()};
    beginAt("Map.QuestList", {.dungeon_id = 103});
    player().tap("quest_10303");
    player().wait(1);
    EXPECT_EQ(phone->scene(), "Map.QuestList");
    EXPECT_EQ(server.count("Helper.do"), 0);
}

TEST_F(MapStory, SomeQuestsWaitForAnOrderAndSomeCostLessDuringAnEvent) {
    language = "zh";
    size = {720, 1560};
    own->clearedQuests.erase(10205);
    beginAt("Map.QuestList", {.dungeon_id = 102});
    player().tap("quest_10205/goLock");
    player().find(text("map_lock_order"));
    player().back();
    reach("Map");
    player().tap("area_104/btn");
    player().find("50");
    picture("map_event");
    // Taken from the server's data and not from the screen: while the event is on, this quest
    // costs 3 AP.
    EXPECT_EQ(GameServer::findQuest(*own, 10401)->ap, 3);
}

TEST_F(MapStory, SendsThePlayerOnErrandsAndTellsOfNewFloors) {
    using namespace Ashgrove::Server::Define::Tutorial;
    // Taps the marked spot while a hint is up, and otherwise touches the screen to move the text
    // on, until the scene is reached. A failed ASSERT in here leaves only the lambda, not the
    // test.
    const auto follow = [&](const std::string& scene) {
        ASSERT_TRUE(player().waitUntil([&] {
            player().sees("hint") ? player().tap("spot") : (player().touch({20, 700}), player().lift());
            player().wait(0.3f);
            return phone->scene() == scene;
        })) << player().screen();
    };
    // Each opening of the quest list uses up one lesson, in this order: the first round ends at
    // Fusion, the second at Buildup.
    own->pendingTutorials = {INGAME_DO_ORDER_1, INGAME_DO_ORDER_2};
    for (const char* house : {"Fusion", "Buildup"}) {
        beginAt("Map.QuestList", {.dungeon_id = 103});
        player().patience = 30;
        player().find("textbox");
        follow(house);
    }

    own->pendingTutorials = {DUNGEON_FLOOR_OPEN_3, DUNGEON_FLOOR_OPEN_5};
    // With floor 3 reached, the news of floor 3 is due and that of floor 5 is not, so exactly one
    // of the two has to remain.
    own->state<GameServer::Gate::Progress>().reached = 3;
    beginAt("Map.Panel", {});
    ASSERT_TRUE(player().waitUntil([&] {
        // Touches only while a story is up, so that no touch lands on the panel beneath it. Both
        // calls after the condition belong to the if.
        if (player().sees("drama_ui")) player().touch({20, 700}), player().lift();
        return own->pendingTutorials.size() == 1;
    }));
    EXPECT_THAT(own->pendingTutorials, testing::ElementsAre(DUNGEON_FLOOR_OPEN_5));
}

TEST_F(MapStory, ThePanelLeadsOnAndShowsWhatIsLocked) {
    own->locks = {Locks::TOWER};
    beginAt("Map.Panel", {});
    picture("map_panel");
    EXPECT_TRUE(player().sees("park.lock"));
    player().tap("btnQuickList");
    reach("Map.QuickList");
    picture("map_quick");
    player().tap("quest_10303");
    reach("Map.QuestList");
    // The way back leads over the map to the panel, and not to the quick list where the quest was
    // picked.
    player().back();
    reach("Map");
    player().wait(1);
    player().back();
    reach("Map.Panel");
    player().tap("btnStory");
    reach("Map");
}

TEST_F(MapStory, ThePanelInvitesToTheNextLevelUntilAllIsWon) {
    // Marks the quests of all areas up to the given level as won. The levels add up: win(2) covers
    // those of level 1 as well.
    const auto win = [&](int level) {
        const auto map = GameServer::mapOf(*own);
        for (const auto& area : map->dngs)
            for (const auto& quest : area.qsts)
                if (quest.lv <= level) own->clearedQuests.insert(quest.id);
    };
    // Level 1 won invites to hard, level 2 to inferno. After level 3 no level is left, so the
    // panel tells that the chapter is done.
    for (const auto& [won, invitation] : {std::pair(1, worded("「ハード」にも挑もう", "也來挑戰「困難」吧")),
                                          {2, worded("「インフェルノ」にも挑もう", "也來挑戰「煉獄」吧")},
                                          {3, worded("第一章クリア！", "第一章通關！")}}) {
        win(won);
        beginAt("Map.Panel", {});
        player().find(invitation);
    }
    picture("map_panel_won");
    // 20102 is a quest of the hard level, so the list has to open on another tab than the normal
    // one for the quest to be found.
    own->state<GameServer::RecentQuests>().ids = {20102};
    beginAt("Map.Panel", {});
    player().tap("btnQuickList");
    reach("Map.QuickList");
    picture("map_quick_won");
    player().tap("quest_20102");
    reach("Map.QuestList");
    player().find("quest_20102");  // on its own level's tab
}

TEST_F(MapStory, TryingAgainWithoutHelpersAsksForThePartiesAnew) {
    // Without the choice of helpers, a tap on the quest leads straight to the briefing. The two
    // known stories keep Drama from coming before and after the battle.
    own->locks = {Locks::COOP_SELECT};
    own->knownStories = {"chapter1/gates/before", "chapter1/gates/after"};
    const int ap = GameServer::stamina(*own, GameServer::Stamina::AP).points;
    beginAt("Map.QuestList", {.dungeon_id = 101});
    player().tap("quest_10101");
    player().tap("btnChange");
    player().tap("party_2");
    reach("BattleQuestParty");
    player().tap("btnBattle");
    player().patience = 40;
    reach("Battle");
    player().waitUntil(Ashgrove::Scenes::Battle::skipBattle);
    reach("Result");
    for (int page = 0; page < 2; ++page) player().tap("btnNext");
    picture("result_again");
    player().tap("btnAgain");
    reach("BattleQuestParty");
    EXPECT_EQ(server.count("Party.do"), 2);
    // Only the battle that was fought has cost its 3 AP. Standing in the briefing again costs
    // nothing until the next start.
    EXPECT_EQ(Ashgrove::Game::PlayerInfo::Model::AP(), ap - 3);
    player().back();
    reach("Map.QuestList");
}

TEST_F(MapStory, AQuestThatIsCutOffComesBackWithItsApAndItsStory) {
    own->clearedQuests = {};
    own->locks = {Locks::COOP_SELECT, Locks::MAINMENU_MAP};
    // Asks the server anew at each call, while full keeps the value from before the first start.
    const auto ap = [&] { return GameServer::stamina(*own, GameServer::Stamina::AP).points; };
    const int full = ap();
    const auto setOut = [&] {
        beginAt("Map.QuestList", {.dungeon_id = 101});
        player().tap("quest_10101");
        player().tap("btnBattle");
        player().patience = 40;
    };
    setOut();
    ASSERT_TRUE(player().waitUntil([&] { return phone->scene() == "Drama"; }));
    EXPECT_EQ(ap(), full - 3);
    // Starting over at home leaves the battle unfinished. The server then has to give back the 3
    // AP that the start had taken and tell of it once.
    begin("Home");
    EXPECT_EQ(ap(), full);
    player().find(worded("お返しします", "已退還消耗的AP"));
    picture("home_ap_returned");
    closeDialog();
    ASSERT_TRUE(player().waitUntil([&] { return own->knownStories.contains("news/ap_returned/001"); }));

    // What has opened is told on the way, also when the story is skipped or cut off.
    setOut();
    ASSERT_TRUE(player().waitUntil([&] { return phone->scene() == "Drama"; })) << "it hasn't been read";
    reach("Battle");
    player().waitUntil(Ashgrove::Scenes::Battle::skipBattle);
    reach("Result");
    // The result is up but hasn't been read, so the story after the victory is still owed. On the
    // way to the map it has to come first.
    beginAt("Drama", {.is_move_story = true});
    player().find(worded("切符が落ちてる", "地上有張車票"));
    picture("map_missed_story");
    EXPECT_TRUE(player().sees("buttonMenu")) << "it can be skipped";
    reach("Map");
    followUntil(player(), [&] { return player().sees(worded("助っ人、フレンド", "幫手、好友")); });
    picture("map_news");
    EXPECT_TRUE(own->knownStories.contains("chapter1/gates/after"));
}

TEST_F(MapStory, AMissedStoryThatCantBeHadLeavesTheWayFree) {
    onMap(game, [](auto&, GameServer::MapResponse& reply) {
        // The server names a story that can't be loaded. The client may complain in a dialog, but
        // has to go on to the quest list once that is closed.
        reply.missed.entries().push_back(std::make_shared<Ashgrove::Http::Map::SCMissedStory>("no/such/story"));
    });
    begin("Menu");
    goTo(Wish{.dungeon_id = 101});
    closeDialog();
    reach("Map.QuestList");
}

TEST_F(MapStory, AStoryAfterAVictoryIsToldOnce) {
    own->clearedQuests = {};
    own->locks = {Locks::COOP_SELECT, Locks::MAINMENU_MAP};
    beginAt("Map.QuestList", {.dungeon_id = 101});
    player().tap("quest_10101");
    player().tap("btnBattle");
    player().patience = 40;
    reach("Battle");
    player().waitUntil(Ashgrove::Scenes::Battle::skipBattle);
    // Here the result is read to its end, so the story follows from there. If the map told it
    // again, a fourth Drama.do would be counted.
    phone->readResult();
    followUntil(player(), [&] { return player().sees(worded("助っ人、フレンド", "幫手、好友")); });
    EXPECT_EQ(server.count("Drama.do"), 3) << "before, after, and the news";
}

TEST_F(MapStory, TheStoryOfAVictoryThatWasLeftInAHurryComesOnTheMap) {
    own->knownStories.clear();
    own->locks = {Locks::COOP_SELECT};
    beginAt("Map.QuestList", {.dungeon_id = 102});
    player().tap("quest_10202");
    player().tap("btnBattle");
    player().patience = 40;
    reach("Battle");
    player().waitUntil(Ashgrove::Scenes::Battle::skipBattle);
    reach("Result");
    // Leaves the result without reading on. In the briefing the story is still untold; it has to
    // be told between there and the quest list.
    player().back();
    reach("BattleQuestParty");
    EXPECT_FALSE(own->knownStories.contains("chapter1/warehouse/after"));
    player().back();
    reach("Map.QuestList");
    EXPECT_TRUE(own->knownStories.contains("chapter1/warehouse/after"));
}

TEST_F(MapStory, ALessonLeadsToThePlacesOnceALogin) {
    using namespace Ashgrove::Server::Define::Tutorial;
    const auto follow = [&] {
        // Handed out again for each round, since a lesson that has been told is taken off the
        // list.
        own->pendingTutorials = {INGAME_TOWER};
        followUntil(player(), [&] { return phone->scene() == "Park"; });
    };
    own->pendingTutorials = {INGAME_TOWER};
    // The first check for lessons fails. The lesson mustn't be lost by that: the next visit to the
    // panel has to lead to the park.
    server.expect({.url = "IngameTutorialCheck.do", .refusal = GameServer::Refusal{1, "Not now."}});
    beginAt("Map.Panel", {});
    closeDialog();
    goTo(Wish());
    follow();
    // The title ends the session. After a new login the same lesson has to lead to the park once
    // more.
    Ashgrove::Common::Static::ReturnTitle();
    reach("Title");
    logIn("Menu");
    goTo(Wish());
    follow();
}

TEST_F(MapStory, NewsThatHaveBeenToldAtHomeDontWaitOnTheMap) {
    GameServer::tellLater(*own, "gates");
    const auto isTold = [&] { return player().sees(worded("助っ人、フレンド", "幫手、好友")); };
    begin("Menu");
    goTo(Wish());
    // Stops in the gap where the map has been asked for but no scene is up yet. The reply is in,
    // but its news hasn't been told when the game goes back to the title.
    player().waitUntil([&] { return server.count("Map.do") == 1 && phone->scene().empty(); });
    waitForReplies(player());
    ASSERT_FALSE(isTold());
    Ashgrove::Common::Static::ReturnTitle();
    reach("Title");
    logIn("Home");
    followUntil(player(), isTold);
    closeDialog();
    goTo(Wish{.dungeon_id = 101});
    reach("Map.QuestList");
    // Late news would need a moment to show, so the check waits for it.
    player().wait(2);
    EXPECT_FALSE(isTold());
}

// The server can't know of it when the client was closed right after that.
TEST_F(MapStory, WhoHasReadOfANewAreaIsntToldAgain) {
    // Set on every reply, as if the server never heard that the news was read. The second visit
    // can then stay quiet only if the client itself remembers.
    onMap(game, [](auto&, GameServer::MapResponse& reply) { reply.dngs[2]->is_add = true; });
    beginAt("Map.Open", {.is_move_story = true});
    closeDialog();
    reach("Map");
    beginAt("Map", {.is_move_story = true});
    player().wait(4);
    EXPECT_EQ(phone->scene(), "Map");
}

TEST_F(MapStory, ThePanelOffersToEndARunAndAsksAgainWhenTheGateCloses) {
    language = "zh";
    size = {720, 1560};
    GameServer::Gate::beginRun(*own, 1, 1, 2);
    int64_t closing = 0;
    // Leaves replies alone until closing is set. From then on the gate is open up to that moment
    // and opens again an hour after it; end_ts is assigned within the comparison.
    onMap(game, [&](auto&, GameServer::MapResponse& reply) {
        if (closing == 0) return;
        reply.gd->is_opn = game.clock.now() < (reply.gd->end_ts = closing);
        reply.gd->stt_ts = closing + GameServer::Clock::hour;
    });
    beginAt("Map.Panel", {.is_move_story = true});
    player().tap(text("dungeon_leave_dlg_quit"));
    reach("Map");
    EXPECT_EQ(server.count("GateDungeonResult.do"), 1);

    // The clock counts in milliseconds, so the gate has 12 seconds left.
    closing = game.clock.now() + 12'000;
    player().tap("folded/btnOpen");
    player().find("btnMap");
    player().back();
    EXPECT_TRUE(player().waitUntil([&] { return !player().sees("btnMap"); })) << "the back key folds the menu";
    EXPECT_EQ(phone->scene(), "Map");
    player().tap("folded/btnOpen");
    player().tap("btnMap");
    reach("Map.Panel");
    picture("map_panel");
    player().tap("btnQuickList");
    reach("Map.QuickList");
    picture("map_quick");
    // 14 seconds go past the closing, while the quick list covers the panel. The map may be asked
    // for again only when the panel is on top, which makes the third Map.do.
    player().wait(14);
    EXPECT_EQ(server.count("Map.do"), 2) << "not under the quick list";
    player().back();
    player().find(text("map_close_time_msg"));
    EXPECT_EQ(server.count("Map.do"), 3);
}

TEST_F(MapStory, EveryAreaThatHasOpenedIsAnnounced) {
    onMap(game, [](auto&, GameServer::MapResponse& reply) {
        // The later area is told first: closing the dialog of dngs[2] brings up that of dngs[1].
        // Entering from there leads to the latter's quests, hence quest_10201.
        reply.dngs[2]->is_add = reply.dngs[1]->is_add = true;
        reply.gd = {};
    });
    beginAt("Map.Open", {});
    player().find(Ashgrove::GetText("map_open_msg", worded("忘れ時計塔", "遺忘鐘塔")));
    player().tap(text("common_close"));
    player().find(Ashgrove::GetText("map_open_msg", worded("水鏡運河", "水鏡運河")));
    picture("map_open");
    player().tap(text("map_open_enter"));
    player().find("quest_10201");
}

TEST(MapDestination, IsThePanelWhereThereIsNoQuestToGoTo) {
    using namespace Ashgrove::Scenes::Map;
    const Argument wish{.quest_id = 5, .is_move_story = true};
    Ashgrove::Http::Map::MapResponse map;
    // Neither a map without areas nor an area without quests offers a place to go, so both end at
    // the panel.
    EXPECT_EQ(destinationOf(wish, map).kind, Destination::Panel);
    map.dngs = {std::make_shared<Ashgrove::Http::Map::SCDungeon>()};
    EXPECT_EQ(destinationOf(wish, map).kind, Destination::Panel);
    map.dngs[0]->qsts = {std::make_shared<Ashgrove::Http::Quest::SCQuestStory>()};
    map.dngs[0]->qsts[0]->id = 9;
    // Quest 5 was wished for but isn't on the map. The one that is there, 9, is taken in its
    // place.
    EXPECT_EQ(destinationOf(wish, map).questID, 9);
}

}  // namespace
}  // namespace tests

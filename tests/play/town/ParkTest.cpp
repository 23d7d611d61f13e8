/*
 * Leads through the park: its levels and prizes, the quests of its areas, a battle fought from
 * there, and its closing time. The tests reach an area by the path of its node and take the
 * screen's scene name as proof of where a step has led. The chosen level is a stored preference,
 * which is read directly to see what the client has kept.
 */
#include "game/common/settings/preferences.h"
#include "server/battles.h"
#include "tests/play/town/TownJourney.h"

namespace tests {
namespace {

using ParkTest = TownJourney;
using Ashgrove::Common::Static::ParkLevel;

constexpr const char *wheel = "areaArray[1].trs", *castle = "areaArray[2].trs";

TEST_F(ParkTest, KeepsItsLevelAndListsItsPrizes) {
    begin("Park");
    picture("park");
    EXPECT_FALSE(player().sees(castle));
    player().find(text("park_level_3"));
    player().tap(text("park_drop_title"));
    picture("park_drops");
    player().tap("park_drop_item/icon");
    reach("ItemSimple");
    picture("park_drop_prize");
    // Closing is done one layer at a time: the item goes first and the prize list beneath it must
    // still be there, until the next back removes that too.
    player().back();  // closes what lies on top
    reach("Park");
    player().find("park_drop_list");
    player().back();
    player().tap(text("park_level_2"));
    // The first request came with entering the park, so a second one shows that the new level was
    // fetched.
    player().waitUntil([&] { return server.count("Park.do") == 2; });
    reach("Park");
    EXPECT_EQ(ParkLevel.get(), 2);
    player().tap(wheel);
    reach("Park.QuestList");
    EXPECT_FALSE(player().sees(text("park_start")));
    player().tap("goLock");
    player().find(text("park_locked"));
    // The server must refuse the quest as well, so that the lock does not rest on the client
    // alone.
    EXPECT_THROW(GameServer::findQuest(*own, 70221), GameServer::Refusal);
    player().back();
    reach("Park");
}

TEST_F(ParkTest, AnOpenQuestLeadsToItsParty) {
    own->clearedQuests = {70211, 70212};
    own->pendingTutorials = {Define::Tutorial::INGAME_TOWER, Define::Tutorial::INGAME_TOWER_ROOT_SELECT};
    begin("Park");
    learn(Define::Tutorial::INGAME_TOWER);
    player().tap(wheel);
    reach("Park.QuestList");
    picture("park_mission_lesson");
    learn(Define::Tutorial::INGAME_TOWER_ROOT_SELECT);
    picture("park_quests");
    player().tap("6");
    reach("BattleQuestParty");
    player().back();
    reach("Park");
}

TEST_F(ParkTest, FromTheMapOverARankingIntoABattleAndBack) {
    begin("Home");
    player().tap(text("main_menu_map"));
    player().tap("btnTower");
    player().tap(wheel);
    player().tap("btnInfo");
    reach("DevilUseRanking");
    player().back();
    reach("Park");
    player().tap(wheel);
    player().tap("btnQuest");
    player().tap("btnBattle");
    reach("Battle");
    // The check itself tries to skip and is repeated until it succeeds.
    player().waitUntil(Ashgrove::Scenes::Battle::skipBattle);
    phone->readResult();
    EXPECT_TRUE(own->clearedQuests.contains(70211));
    EXPECT_EQ(phone->scene(), "Park");
    EXPECT_GE(server.count("Park.do"), 2);
}

TEST_F(ParkTest, AnEventWithoutQuestsSpoilsNoLaterOne) {
    own->pendingTutorials = {Define::Tutorial::INGAME_TOWER};
    // An area that is null and the lack of quests must stop neither the lesson nor the prize list.
    server.expect({.url = "Park.do",
                   .text = R"({"end_time": 4102444800000, "areas": [null], "igt": {"id": 470, "prfx": "igt/470/"}})"});
    begin("Park");
    learn(Define::Tutorial::INGAME_TOWER);
    EXPECT_EQ(ParkLevel.get(), 1);
    player().tap(text("park_drop_title"));
    player().find("park_drop_list");
    // The list is left open on purpose: returning to the title has to take it away.
    Ashgrove::Common::Static::ReturnTitle();
    reach("Title");
    EXPECT_FALSE(player().sees("park_drop_list"));
}

TEST_F(ParkTest, ClosesAtItsEndAlsoOverAnAreasQuests) {
    language = "zh";
    size = {600, 1300};
    const auto& clock = game.clock;
    // Sets the clock one minute before the end of a fourteen-day round. On day 3 of it, for
    // instance, this is the coming midnight plus 10 days less a minute.
    game.clock.stopAt(clock.tomorrow() + (13 - clock.today() % 14) * clock.day - clock.minute);
    begin("Park");
    picture("park");
    player().tap(wheel);
    reach("Park.QuestList");
    picture("park_quests");
    // Lets the minute pass in 60 long frames, then returns to short ones for the dialog.
    player().frame = 1;
    player().wait(60);
    player().frame = 1 / 30.0f;
    player().find(text("park_limit_time_title"));
    player().tap(text("common_close"));
    reach("Map.Panel");
}

}  // namespace
}  // namespace tests

/*
 * Plays the special dungeons from the map's panel through the list and the quests to the choice of
 * a helper. Many of them open by the clock, so the tests first move the game's clock to a minute
 * within the round of five hours and then let time pass on a given screen. The rest deals with the
 * command that opens the dungeons, with quests opened by a victory and with the quick list.
 */
#include "engine/canvas/Canvas.h"
#include "game/http/define/Item.h"
#include "game/http/define/ResCode.h"
#include "game/scenes/SpecialDungeonList/Argument.h"
#include "game/scenes/SpecialDungeonQuest/Argument.h"
#include "server/map.h"
#include "tests/play/map/MapJourney.h"

namespace tests {
namespace {

using GameServer::Clock;

class SpecialDungeons : public MapJourney {
protected:
    // The altar of light, 203, is open for the first two of every five hours, and the cave of darkness, 204, an hour
    // later.
    void skipToMinute(int minute) {
        // Goes on to the start of the next round and adds the minutes, so the clock runs forward
        // even if a round has just begun. Seven hours in, minute 10 is 3 hours and 10 minutes
        // away. The clock counts milliseconds and pass takes seconds.
        constexpr int64_t round = 5 * Clock::hour;
        game.clock.pass(double(round - game.clock.now() % round + minute * Clock::minute) / 1000);
    }
    void beginAtList() { begin(Ashgrove::Scenes::SpecialDungeonList::Argument{1}); }
    // With its last button: some words on these screens are those of a dialog's.
    void answerDialog() {
        player().find("dialog/wall");
        // Lets the dialog come to rest before its last spot is touched, and below lets it go away
        // before the next step.
        player().wait(0.6f);
        player().touch(player().spots().back().place);
        player().lift();
        player().wait(0.6f);
    }
};

TEST_F(SpecialDungeons, LeadFromThePanelToAHelper) {
    skipToMinute(10);
    beginAt("Map.Panel", {});
    player().tap("btnDB");
    reach("SpecialDungeon");
    picture("special");
    player().tap("category_3");
    reach("SpecialDungeon.SecretDialog");
    picture("special_secret");
    player().back();
    reach("SpecialDungeon");
    player().tap("category_4");
    reach("SpecialDungeonQuest");
    picture("special_hero");
    // The hero's quests open straight from the categories, so back leads there and not to a list.
    player().back();
    reach("SpecialDungeon");
    player().tap("category_1");
    reach("SpecialDungeonList");
    picture("special_list");
    player().tap("dungeon_203");
    reach("SpecialDungeonQuest");
    picture("special_quests");
    player().tap("quest_40031");
    reach("SpecialDungeonHelper");
}

TEST_F(SpecialDungeons, HoldOnATallChinesePhone) {
    language = "zh";
    size = {720, 1560};
    skipToMinute(10);
    begin("SpecialDungeon");
    picture("special");
    player().tap("category_1");
    reach("SpecialDungeonList");
    picture("special_list");
    player().back();
    player().tap("category_2");
    player().find("dungeon_211");
    picture("special_stones");
    player().tap("dungeon_211");
    reach("SpecialDungeonQuest");
    picture("special_quests");
    player().tap("quest_40111/btnUsage");
    reach("DevilUseRanking");
    player().back();
    player().tap("btnSetting");
    reach("SpecialDungeonQuest.Setting");
    picture("special_setting");
    player().back();
    reach("SpecialDungeonQuest");
    EXPECT_EQ(server.count("SettingSave.do"), 0);  // nothing was chosen

    // Touches the place of the picture itself, which must answer with the quest that has to be won
    // first and must not ask for helpers.
    const auto icon = player().find("quest_40112/devil");  // of a locked quest
    player().touch(icon->above<engine::Canvas>()->toScreen(icon->position()));
    player().lift();
    player().find(Ashgrove::GetText("special_dungeon_quest_locked", "隼之斷崖・初級"));
    picture("special_locked");
    EXPECT_EQ(server.count("Helper.do"), 0);
}

TEST_F(SpecialDungeons, OpenByTheClockOnceNothingLiesOverTheList) {
    // One minute before the cave of darkness opens. The 70 seconds below pass that hour while a
    // dialog covers the list.
    skipToMinute(59);
    beginAtList();
    player().tap("dungeon_204");
    player().find("dialog/wall");
    player().frame = 0.2f;
    player().wait(70);
    player().frame = 1 / 30.0f;
    // The list was not fetched again under the dialog. That follows once back has closed it,
    // together with a message of its own.
    EXPECT_EQ(server.count("SpecialDungeonList.do"), 1);
    player().back();
    player().find(text("special_dungeon_use_awaken_command_used"));
    answerDialog();
    player().tap("dungeon_204");
    reach("SpecialDungeonQuest");
}

TEST_F(SpecialDungeons, CloseOnTheHourWhileAQuestOrAHelperIsChosen) {
    for (const bool isAtHelpers : {false, true}) {
        // One minute before the altar of light closes. In the second pass the clock moves on to
        // the next round, where the altar is open again.
        skipToMinute(119);
        beginAtList();
        player().tap("dungeon_203");
        reach("SpecialDungeonQuest");
        if (isAtHelpers) {
            player().tap("quest_40031");
            reach("SpecialDungeonHelper");
        }
        player().frame = 0.2f;
        player().wait(62);
        player().frame = 1 / 30.0f;
        // Among the helpers the player is not told at once; the message comes on the way back to
        // the quests.
        if (isAtHelpers) player().back();
        player().find(text("special_dungeon_gone"));
        answerDialog();
        reach("SpecialDungeonList");
    }
}

TEST_F(SpecialDungeons, ACommandOpensThemAllUntilItEnds) {
    using Ashgrove::Server::Define::Item::AWAKEN_COMMAND_1D;
    skipToMinute(10);
    beginAtList();
    // Refuses the first use of the command. The dungeon and the command's own view both lead to
    // the same question, so the second try goes by way of the view and succeeds.
    server.expect({.url = "ItemUse.do",
                   .refusal = GameServer::Refusal{Ashgrove::Server::Define::ResCode::DATA_NOT_EXIST, "refused"}});
    for (int tries = 0; tries < 2; ++tries) {
        player().hold(tries == 0 ? "dungeon_204" : "awaken_command_view", 0.7f);
        answerDialog();
        player().find(tries == 0 ? "refused" : text("special_dungeon_use_awaken_command_used"));
        answerDialog();
    }
    // The refused try used up nothing, and the one that worked took the item.
    EXPECT_EQ(own->items[AWAKEN_COMMAND_1D], 0);
    picture("special_released");
    for (const char* dungeon : {"dungeon_203", "dungeon_204"}) {
        player().tap(dungeon);
        reach("SpecialDungeonQuest");
        player().tap(dungeon == std::string("dungeon_203") ? "quest_40031" : "quest_40041");
        player().tap("btnSkip");
        reach("BattleSpecialDungeonParty");
        // The command lasts a day, and less than ten minutes of it have gone, so the time left
        // begins with 23:5.
        player().find("23:5");
        picture("briefing_released");
        for (const char* scene : {"SpecialDungeonHelper", "SpecialDungeonQuest", "SpecialDungeonList"}) {
            player().back();
            reach(scene);
        }
    }
    player().tap("dungeon_204");
    reach("SpecialDungeonQuest");

    // Lets the command end in 5 seconds on the server. At this minute the cave is closed by its
    // own hours, so it cannot be entered once the command is over.
    own->boosts.begin()->second = game.clock.now() + 5000;
    player().back();
    reach("SpecialDungeonList");
    answerDialog();
    player().tap("dungeon_204");
    player().find(text("special_dungeon_not_open"));
}

TEST_F(SpecialDungeons, AVictoryFromTheHelpersOpensTheNextQuest) {
    skipToMinute(10);
    own->clearedQuests.erase(40031);
    beginAtList();
    player().tap("dungeon_203");
    for (const bool isRefused : {true, false}) {
        player().tap("quest_40031");
        reach("SpecialDungeonHelper");
        // Stands for a victory won from the helpers. On the way back the phone has to fetch the
        // list again to learn of it.
        own->clearedQuests.insert(40031);
        // The first fetch fails, and the player still lands on the quests. The second round brings
        // the news, and quest 40032 can be opened.
        if (isRefused) server.expect({.url = "SpecialDungeonList.do", .refusal = GameServer::Refusal{1, "Not now."}});
        player().back();
        if (isRefused) closeDialog();
        reach("SpecialDungeonQuest");
    }
    player().tap("quest_40031/btnUsage");
    reach("DevilUseRanking");
    player().back();
    player().tap("quest_40032");
    reach("SpecialDungeonHelper");
}

TEST_F(SpecialDungeons, TheQuickListFindsOneAgainOrTellsThatItIsGone) {
    own->state<GameServer::RecentQuests>().ids = {40121};
    beginAt("Map.Panel", {});
    player().tap("btnQuickList");
    player().tap("quest_40121");
    reach("SpecialDungeonQuest");
    // The dungeon's other quest is there too, so the quick list opens the whole dungeon and not a
    // single quest.
    player().find("quest_40122");

    player().back();
    reach("Map.Panel");
    // Asks for a category in which nothing is open. The scene says so and returns to the panel it
    // was opened from.
    Ashgrove::Sys::Scene::Manager::Change(
        Ashgrove::Sys::Scene::Attribute::Backable(Ashgrove::Scenes::SpecialDungeonQuest::Argument{.sdCategory = 3}));
    player().find(text("special_dungeon_gone"));
    answerDialog();
    reach("Map.Panel");
}

}  // namespace
}  // namespace tests

/*
 * Follows fame through the society: missions earn it, ranks are measured by it and the exchange
 * spends it. The tests set fame, rank and locks in the server's record, act in the client, and
 * compare the record with what the client shows or holds. Replies made up by hand stand for
 * content that the client does not know.
 */
#include "game/scenes/Society/Mission/Argument.h"
#include "server/deeds.h"
#include "tests/play/town/TownJourney.h"

namespace tests {
namespace {

using SocietyTest = TownJourney;

TEST_F(SocietyTest, ADailyMissionPaysOnceADay) {
    const int fame = own->fame;
    begin("Society");
    picture("society");
    player().tap(text("mission_title"));
    reach("Society.Mission");
    picture("missions_order");
    player().tap(text("mission_daily"));
    picture("missions_daily");
    player().tap(text("mission_text_can"));
    player().tap(text("common_close"));
    // The button's disappearance marks the end of the claim; the amounts are compared after it, as
    // 20 more on both sides.
    player().waitUntil([&] { return !player().sees(text("mission_text_can")); });
    EXPECT_EQ(std::pair(own->fame, Purse::Fame()), std::pair(fame + 20, fame + 20));

    // A full day later the same daily mission must be open again, which is seen after leaving the
    // list and entering it anew.
    game.clock.pass(24 * 3600);
    player().tap(text("mission_normal"));
    picture("missions_normal");
    player().back();
    reach("Society");
    player().tap(text("mission_title"));
    player().tap(text("mission_daily"));
    player().find(text("mission_text_can"));
}

TEST_F(SocietyTest, AnOrderLeadsToWhereItIsDoneAndLocksHoldTheRest) {
    own->locks = {Define::LockMenu::MISSION, Define::LockMenu::FAME_RANKUP};
    begin("Society");
    player().tap(text("mission_title"));
    player().tap("tabs[1].locked");
    player().find(text("game_lock_msg"));
    player().tap(text("mission_text_move"));
    reach("Facility");
}

TEST_F(SocietyTest, ListsWhatItCanOfOddMissions) {
    // The list mixes a null, types the client may not know and prizes with unknown or absent ids.
    // A step of 12 out of 10 has to be shown as 10 of 10, and the cleared mission of type 3
    // accounts for the badge on that tab.
    server.expect({.url = "Mission.do", .text = R"({"mission_list": [null,
        {"type": 4, "is_clear": true}, {"type": -1, "is_clear": true}, {"type": 9, "is_clear": true},
        {"type": 3, "is_clear": true, "title": "unlisted"},
        {"type": 0, "title": "odd", "smn_id": 999, "now_step": 12, "end_step": 10, "prizes": [null,
         {"type": 1, "id": 99999, "num": 1}, {"type": 6, "id": 99999, "num": 1}, {"type": 3, "num": 1},
         {"type": 3, "num": 2}, {"type": 3, "num": 3}]}]})"});
    begin("Society.Mission");
    player().find(Ashgrove::GetText("mission_step_text", 10, 10));
    EXPECT_FALSE(player().sees("tabs[0].badge"));
    EXPECT_TRUE(player().sees("tabs[3].badge"));
    player().tap(text("mission_event"));
    player().find("list_empty");
}

TEST_F(SocietyTest, RisesAsFarAsTheFameReaches) {
    own->rank = 2;
    own->fame = 1000;
    begin("Society.Rankup");
    picture("ranks");
    player().tap(text("society_rankup_button"));
    player().find("touch_wall");
    picture("rank_risen");
    player().waitUntil([&] { return !player().sees("touch_wall"); });
    // The rank is measured by fame and does not use it up, so the 1000 remain. They do not reach
    // for a further rank, which leaves the button disabled.
    EXPECT_EQ(std::tuple(own->rank, own->fame, Purse::User->rnk), std::tuple(3, 1000, "C"));
    EXPECT_FALSE(player().find("btn_rankup")->get<engine::Button>()->isInteractable());
}

TEST_F(SocietyTest, ExchangesUpToTheLimit) {
    language = "zh";
    own->fame = 400;
    const int potions = own->items[1100];
    begin("Society.Exchange");
    player().tap("100");
    picture("exchange_confirm");
    // Going back from the confirmation must exchange nothing: the server counts two exchanges at
    // the end, not three.
    player().back();
    player().tap("100");
    player().tap("buttonRow/btn_res_l");
    player().tap(text("common_close"));
    player().find(text("shop_exchanged"));
    picture("exchange");
    // The first exchange takes 100 of the 400 and the second 200, which leaves 100. The item for
    // 1500 is then refused without a request.
    EXPECT_EQ(std::tuple(own->fame, Purse::Fame(), own->items[1100]), std::tuple(300, 300, potions + 1));

    player().tap("200");
    player().tap("buttonRow/btn_res_l");
    player().tap(text("common_close"));
    EXPECT_EQ(std::tuple(own->fame, Purse::Fame(), Purse::Macca()), std::tuple(100, 100, own->macca));
    player().tap("1500");
    player().find(text("game_less_fame"));
    EXPECT_EQ(server.count("SocietyExchangeExec.do"), 2);
}

TEST_F(SocietyTest, TheFameTutorialRaisesTheRankAndShowsTheExchange) {
    own->rank = 1;
    own->pendingTutorials = {Define::Tutorial::INGAME_FAME_SHOP, Define::Tutorial::INGAME_MISSION};
    begin("Facility");
    follow([&] { return server.count("IngameTutorialEnd.do") == 1; });
    // The end of the lesson raises the rank from 1 to 2 on the server, and the exchange has been
    // opened once on the way.
    EXPECT_EQ(std::pair(own->rank, server.count("SocietyExchange.do")), std::pair(2, 1));
    player().tap(text("mission_title"));
    reach("Society.Mission");
    learn(Define::Tutorial::INGAME_MISSION);
    player().find(text("mission_text_can"));
}

}  // namespace
}  // namespace tests

/*
 * Plays the town's workshops by a player's taps, and checks both the screens and what the server
 * holds for that player afterwards. Several dispatch tests go through `choose`, which leads from a
 * slot to the selection of a devil and back. Between such steps they move the server's clock or
 * prepare a reply with `server.expect`, which has to stand before the tap that sends the message.
 * Counts of requests show that a screen doesn't ask more often than it should.
 */
#include "game/features/devillist/DevilBox.h"
#include "game/http/master/master.h"
#include "tests/play/town/TownJourney.h"

namespace tests {
namespace {

class DispatchTest : public TownJourney {
protected:
    static std::string slot(int index) { return "anchors[" + std::to_string(index) + "]"; }
    void choose(int index, int64_t uniq) {
        player().tap(slot(index));
        reach("Dispatch.SelectDevil");
        player().tap(iconOf(uniq));
        reach("Dispatch");
    }
};

TEST_F(DispatchTest, ADevilIsSentAwayAndCalledHomeFromAnySlot) {
    const int64_t uniq = own->devils[3]->uniq;
    begin("Dispatch");
    choose(2, uniq);
    // Slots count from 0, so the tap on `anchors[2]` fills the third place; 0 stands for an empty
    // one.
    EXPECT_EQ(own->dispatched, (std::vector<int64_t>{0, 0, uniq, 0, 0, 0}));
    picture("dispatch");
    player().tap(slot(3));
    reach("Dispatch.SelectDevil");
    picture("dispatch_select");
    player().tap("btnSort");
    player().tap("btnOrder");
    player().tap(text("common_ok"));
    player().tap(iconOf(uniq));
    reach("Dispatch");
    // Choosing a devil that is already away calls it home, even from slot 3 while it sits in slot
    // 2; it isn't moved.
    EXPECT_THAT(own->dispatched, testing::Each(0));
    EXPECT_EQ(server.count("Dispatch.do"), 1);
}

TEST_F(DispatchTest, TimeFinishesTheTaskAndItsPrizeIsCollectedOnce) {
    const int64_t hound = own->devils[0]->uniq;  // of the race that the first task names
    const int macca = own->macca;
    begin("Facility");
    player().tap("house_dispatch");
    choose(2, hound);
    game.clock.pass(4 * 60);
    // Frames of a whole second get through the 62 seconds in 62 steps instead of 1860; the short
    // frame is set back before the player goes on.
    player().frame = 1;
    player().wait(62);
    player().frame = 1 / 30.0f;
    player().find("10/10");
    player().back();
    reach("Facility");
    player().find("buildings[10].goBadge");
    picture("town_dispatch_done");
    player().tap("house_dispatch");
    player().tap(text("dispatch_task_receive"));
    player().tap(text("common_close"));
    EXPECT_EQ(std::pair(own->macca, Purse::Macca()), std::pair(macca + 3000, macca + 3000));

    player().hold(slot(2), 0.8f);
    reach("Devil");
    player().back();
    reach("Dispatch");
    player().find(Ashgrove::GetText("dispatch_task_title", 2));
}

TEST_F(DispatchTest, ASlowChangeIsMadeOnceAndTakenWithoutATask) {
    const std::string uniq = std::to_string(own->devils[3]->uniq);
    begin("Dispatch");
    player().tap(slot(3));
    // The reply takes half a second, so the touch and the way back below fall into the wait and
    // must not send the change again. It names a devil but no time, and the screen has to show
    // that as a completed task.
    server.expect({.url = "DispatchSet.do", .delay = 0.5, .text = R"({"dispt": {"uniq": )" + uniq + "}}"});
    player().tap("devil_" + uniq);
    player().touch({320, 600});
    player().lift();
    player().back();
    reach("Dispatch");
    player().find(text("dispatch_task_complete"));
    EXPECT_EQ(server.count("DispatchSet.do"), 1);
    player().hold(slot(3), 0.8f);
    reach("Devil");
}

TEST_F(DispatchTest, OverdueSlotsAskOnceASecondAndFailTogether) {
    begin("Facility");
    server.expect({.url = "Dispatch.do", .text = R"({"slot_num": 6, "info": {"exp_max": 0, "reward": []},
        "selected": [{"uniq": 5, "next_exp_time": 1}, {"uniq": 6, "next_exp_time": 1}]})"});
    // One refusal for each of the two overdue slots. A single tap on close must settle both, with
    // no second dialog in the two seconds after it.
    server.expect({.url = "DispatchDevilUpdate.do", .times = 2, .refusal = GameServer::Refusal{1004, "No."}});
    player().tap("house_dispatch");
    player().tap(text("common_close"));
    reach("Facility");
    player().wait(2);
    EXPECT_EQ(phone->scene(), "Facility");
    EXPECT_FALSE(player().sees(text("common_close")));

    server.forgetTroubles();
    player().tap("house_dispatch");
    const int64_t hound = own->devils[0]->uniq;
    server.expect(
        {.url = "DispatchSet.do", .text = R"({"dispt": {"next_exp_time": 1, "uniq": )" + std::to_string(hound) + "}}"});
    // An empty answer brings no new time, so the slot stays overdue and asks again; the three
    // seconds allow one to four requests.
    server.expect({.url = "DispatchDevilUpdate.do", .times = 100, .text = "{}"});
    choose(2, hound);
    player().wait(3);
    EXPECT_THAT(server.count("DispatchDevilUpdate.do"), testing::AllOf(testing::Ge(1), testing::Le(4)));
}

TEST_F(DispatchTest, ExplainsItselfAndGetsASlotWithItsLevel) {
    language = "zh";
    own->pendingTutorials = {Define::Tutorial::INGAME_DISPATCH};
    begin("Dispatch");
    learn(Define::Tutorial::INGAME_DISPATCH);
    player().tap("btnUpgrade");
    player().tap(text("facility_ug_decide_button"));
    player().tap(text("common_ok"));
    // Presses back repeatedly until the server has added the seventh slot, however many screens
    // lie on the way.
    player().waitUntil([&] {
        player().back();
        return own->dispatched.size() == 7;
    });
    picture("dispatch_raised");
}

using BlendTest = TownJourney;

TEST_F(BlendTest, ShowsWhatThereIsOfAShortList) {
    server.expect({.url = "Blend.do", .text = R"({"items": [{"id": 28010, "num": 77}, null, {"id": 99999},
                   {"id": 28040}], "blend_data": [], "macca": 0})"});
    begin("Blend");
    player().tap("lists[0]/items[0].root/items[0].icon");
    EXPECT_TRUE(player().sees("77") && player().sees(text("blend_item_law")));
    EXPECT_FALSE(player().sees("lists[2]"));
}

TEST_F(BlendTest, ARecipeIsJudgedByWhatTheLastBlendLeft) {
    own->items = {{28010, 10}};
    own->macca = 2000;
    own->pendingTutorials = {Define::Tutorial::INGAME_BLEND};
    begin("Blend");
    learn(Define::Tutorial::INGAME_BLEND);
    picture("blend");
    player().tap("lists[0]/items[1].root/items[1].icon");
    picture("blend_recipes");
    player().tap("rows[0]/btnBlend");
    reach("Blend.Confirm");
    picture("blend_confirm");
    player().tap("buttonRow/btn_res_l");
    player().find(text("blend_create_end"));
    player().wait(0.4f);
    player().back();
    reach("Blend");
    // The blend has turned ten of 28010 and 1000 macca into one 28020: 10 became 0, and 2000
    // became 1000. The next taps are judged by these remains, so the first recipe now lacks items
    // and the second lacks macca.
    EXPECT_EQ(std::tuple(own->items[28010], own->items[28020], Purse::Macca()), std::tuple(0, 1, 1000));
    player().tap("rows[0]/btnBlend");
    player().find(text("game_less_item"));
    player().tap("rows[1]/btnBlend");
    player().find(text("game_less_macca"));
}

}  // namespace
}  // namespace tests

/*
 * Walks a party through the gate dungeon and checks its place, health and points on the screen and
 * on the server. A test enters a floor or resumes a run at a floor, column and row, after a
 * function has changed the run's state. It then walks by compass letters, where north lowers the
 * row, answers what it meets and calls rest before it looks at the outcome. Setting game.luck to 0
 * makes the draws predictable, and refusals are queued before the step that meets them.
 */
#include "game/features/devillist/DevilBox.h"
#include "game/features/playerinfo/Model.h"
#include "game/http/const/records.h"
#include "game/http/master/master.h"
#include "tests/play/dungeon/Gate.h"

using namespace Ashgrove;
using testing::Pair;
using tests::Gate;
using tests::text;

namespace {

TEST_F(Gate, ThirdFloorHasASoulABoxATrapAndTheGatekeeper) {
    own->knownStories.insert("dungeon/sealed");  // which speaks to everybody who wants to pass
    enter(3);
    picture("dungeon_soul");
    walk("N");
    await(worded("魂がさまよっている", "之魂正在徘徊"));
    player().tap("btnWall");
    picture("dungeon_soul_party");
    player().tap("btnNo");
    read("dungeon_soc_battle_ignore");

    walk("NW");
    read("dungeon_soc_box_msg");
    player().tap("btnYes");
    picture("dungeon_box");
    // This key is refused with a message and the box stays open, so the other one can still be
    // tried.
    player().tap("1/btn_key");
    await(text("dungeon_socbox_keyhall_ng"));
    // Fixes the draw before the key is used, which makes it the jackpot of 5000.
    game.luck = 0;
    const int macca = own->macca;
    player().tap("0/btn_key");
    await(text("dungeon_soc_box_title_jackpot"));
    picture("dungeon_jackpot");
    player().tap("bannerWall");
    rest();
    EXPECT_EQ(own->macca, macca + 5000);
    EXPECT_EQ(context().makka, own->macca);
    // The box lies to the west and is opened from here: the step towards it does not move the
    // party.
    EXPECT_THAT(place(), Pair(3, 3));
    EXPECT_EQ(context().dp, 27) << "the way in is free";

    walk("N");
    // The good card is remembered by the name of the node two levels above its mark, and tapped by
    // that name once the time limit is showing.
    const auto blessing = player().find("good")->parent()->parent()->name();
    picture("dungeon_cards");
    player().find("limitTimeTxt");
    player().wait(0.5f);
    player().tap(blessing);
    read("dungeon_trap_result_good_lv1");
    rest();
    picture("dungeon_gatekeeper");

    walk("N");
    read("dungeon_raid_battle_info");
    picture("dungeon_gatekeeper_near");
    player().tap("btnNo");
    read("dungeon_raid_ignore");
    // The second step north meets the seal and then the same question again. Three steps were
    // taken from (3, 3), but the party ends at (3, 1), so the last one did not count.
    walk("N");
    player().tap("btnYes");
    hearOut();  // of the seal
    read("dungeon_raid_battle_info");
    picture("dungeon_gatekeeper_again");
    player().tap("btnNo");
    read("dungeon_raid_ignore");
    rest();
    EXPECT_THAT(place(), Pair(3, 1));
}

TEST_F(Gate, TrapStrikesWhenNoCardIsPicked) {
    game.luck = 0;
    // One devil has fallen before the trap strikes. The damage must reach the first one and leave
    // the fallen at 0.
    resume(3, 3, 3, [&] { run().hp[own->parties[0]->devils[1]] = 0; });
    // No card is picked, so the player has to be patient enough for the time limit to run out.
    player().patience = 40;
    walk("N");
    read("dungeon_trap_result_bad_lv2");
    rest();
    EXPECT_LT(context().devils[0]->hp, context().devils[0]->hptotal);
    EXPECT_EQ(context().devils[1]->hp, 0);
}

TEST_F(Gate, BoxThatGivesNoAnswerCanBeLeft) {
    resume(3, 3, 3);
    walk("W");
    read("dungeon_soc_box_msg");
    player().tap("btnYes");
    // The reply reports success but says nothing about the box. The dialog must close all the same
    // and not wait for a prize.
    server.expect({.url = "GateDungeonFloorUpdate.do", .text = R"({"res_code": 0})"});
    player().tap("0/btn_key");
    rest();
    EXPECT_FALSE(player().sees("rscr"));
}

TEST_F(Gate, FallenPartyIsSwappedRevivedAndHelped) {
    // With the whole first party down, the run goes on with party 2 and no question is asked.
    resume(2, 1, 5, [&] {
        for (const int64_t uniq : own->parties[0]->devils) run().hp[uniq] = 0;
    });
    rest();
    EXPECT_EQ(party()->model().mainParty, 2);
    game.luck = 0;
    // Without friends, whoever helps is a stranger, and so the offer of friendship appears.
    own->friends.clear();
    walk("EEEWW");
    await(text("dungeon_friend_offer"));
    picture("dungeon_helped");
    player().tap(text("dungeon_friend_offer"));
    rest();
    EXPECT_EQ(server.count("FriendOffer.do"), 1);
    EXPECT_GT(context().devils[0]->hp, 0);

    // Set in the game and on the server alike, so that both take this party for dead when healing
    // is asked for.
    context().devils[0]->hp = run().hp[context().devils[0]->uniq] = 0;
    player().tap("btnPartyChange");
    picture("dungeon_party_dead");
    player().tap("btnPartyHeal");
    // Healing is tried three times: cancelled, refused by the server and carried out. The party
    // must still be dead after the second.
    player().tap(text("common_cancel"));
    rest();
    server.expect({.url = "GateDungeonHeal.do", .refusal = {{17010, "no"}}});
    player().tap("btnPartyHeal");
    player().tap("trsCpRoot");
    player().tap(text("common_close"));
    rest();
    EXPECT_TRUE(party()->model().isMainPartyDead());
    // Noted after the cancelled and the refused attempt, so the 10 points are the price of the
    // healing that worked.
    const int cp = own->cp;
    player().tap("btnPartyHeal");
    picture("dungeon_heal_dialog");
    player().tap("trsCpRoot");
    player().tap(text("common_close"));
    rest();
    EXPECT_EQ(Game::PlayerInfo::Model::CP(), cp - 10);
    walk("W");
    rest();
    EXPECT_THAT(place(), Pair(1, 5));
}

TEST_F(Gate, HelpComesInTheDark) {
    game.luck = 0;
    // One devil is down, which gives the helper something to do. The step from row 4 to row 3
    // still counts after the message is closed.
    resume(2, 1, 4, [&] { run().hp[own->parties[0]->devils[1]] = 0; });
    walk("N");
    player().tap(text("game_close_j"));
    rest();
    EXPECT_THAT(place(), Pair(1, 3));
    EXPECT_GT(context().devils[1]->hp, 0);
}

TEST_F(Gate, ADevilThatLiesThereCountsInTheBoxAtOnce) {
    // A drop is put into the run before the step. The server's list is awaited first, then the
    // game's box must show the same number.
    resume(2, 1, 5, [&] { run().drops = 1; });
    const size_t devils = own->devils.size();
    walk("W");
    player().waitUntil([&] { return own->devils.size() > devils; });
    rest();
    EXPECT_EQ(Game::devilBox().DevilNum(), int(devils + 1));
}

TEST_F(Gate, WipedOutRunGoesOnOnlyWhenItIsPaidFor) {
    const int price = Common::Context::consts().battle_continue_cost;
    // One point short of the price, so the first attempt ends in a message. With five more than
    // the price the second one works and leaves 5.
    own->cp = price - 1;
    resume(1, 2, 0, [&] {
        // Every devil the player owns, not just the first party, since another party would
        // otherwise take over.
        for (const auto& devil : own->devils) run().hp[devil.uniq] = 0;
    });
    await(std::to_string(price) + worded("を使って", "恢復"));
    picture("dungeon_all_dead");
    player().tap(text("dungeon_btn_all_heal"));
    player().tap(text("common_close"));
    own->cp = price + 5;
    player().tap(text("dungeon_btn_all_heal"));
    rest();
    EXPECT_THAT(place(), Pair(2, 1)) << "out of the boss room";
    EXPECT_EQ(Game::PlayerInfo::Model::CP(), 5);
    for (const auto& devil : context().devils) EXPECT_EQ(devil.hp, devil.hptotal);
}

TEST_F(Gate, WipedOutRunWithoutPointsIsAskedForBoth) {
    resume(1, 2, 4, [&] {
        // Steps and health are both used up. The points for walking are asked for first and the
        // healing after that, and the step north from row 4 shows that both were restored.
        run().dp = 0;
        for (const auto& devil : own->devils) run().hp[devil.uniq] = 0;
    });
    player().tap(text("game_fail_dp_btn_item"));
    player().tap(text("common_close"));
    player().tap(text("dungeon_btn_all_heal"));
    walk("N");
    rest();
    EXPECT_THAT(place(), Pair(2, 3));
}

TEST_F(Gate, SoulIsReleasedOnlyByAVictory) {
    const auto soul = std::make_shared<Http::Dungeon::SCSocialBattleInfo>(nullptr, 109);
    // The run must exist on the server first, because both entries below take their floor from it.
    GameServer::Gate::beginRun(*own, 3, 1, 2);
    // The same soul is met after a victory and after a defeat, and the words differ. Coming back
    // from a battle must not enter the floor anew, hence the count of 0.
    for (const auto result : {Entry::BattleResult::Win, Entry::BattleResult::Lose}) {
        begin(Entry{.floorCtx = GameServer::Gate::contextOf(*own),
                    .battleResult = result,
                    .fromBattle = true,
                    .dungeonBattleType = Scenes::Battle::Argument::Social,
                    .socialBattleInfo = soul});
        await(result == Entry::BattleResult::Win ? worded("解放され", "獲得解放") : text("dungeon_soc_battle_failed"));
    }
    EXPECT_EQ(server.count("GateDungeonFloorEntry.do"), 0);
}

TEST_F(Gate, ExplainsWhatItMeetsForTheFirstTime) {
    own->pendingTutorials = {1109, 1113, 1114};
    enter(2);
    // Each step north meets one of these two lessons, in this order. Lesson 1109 stays pending
    // until the full moon.
    for (const int lesson : {1113, 1114}) {
        walk("N");
        hearOut();
        rest();
        EXPECT_FALSE(own->pendingTutorials.contains(lesson));
    }
    // The moon takes long to fill, so patience is raised, and longer frames get through the time
    // in fewer of them.
    player().patience = 320;
    player().frame = 0.25f;
    hearOut();
    await("50%");
    picture("dungeon_full_moon");
    EXPECT_THAT(own->pendingTutorials, testing::IsEmpty());
}

TEST_F(Gate, WhatCouldNotBeToldComesWhenThePartyComesAgain) {
    own->knownStories = {};
    own->pendingTutorials = {1114};
    for (const auto& [floor, way] : {std::pair(1, "N"), {2, "NN"}}) {
        enter(floor);
        // The story is refused once. The pending lesson must not be struck off for it, and a step
        // back and forth tells what was missed.
        server.expect({.url = "Drama.do", .refusal = {{17010, "no"}}});
        walk(way);
        player().tap(text("common_close"));
        rest();
        EXPECT_THAT(own->pendingTutorials, testing::ElementsAre(1114));
        walk("SN");
        hearOut();
        rest();
    }
    EXPECT_THAT(own->pendingTutorials, testing::IsEmpty());
}

TEST_F(Gate, SurvivesRandomTaps) {
    game.luck.reset();
    // A fixed seed makes the taps the same in every run, so a failure can be repeated.
    std::mt19937 dice(2);
    resume(3, 3, 3, [&] {
        // Clears the battle mark from the map and leaves the other marks alone, so that no tap
        // walks the party into a battle.
        for (int64_t& word : run().words) word &= ~Game::Dungeon::MapUnitFlag::Battle;
    });
    player().frame = 0.1f;
    // Ends early once there is no party, which means the dungeon was left. Nothing is expected at
    // the end: the test passes if the taps break nothing.
    for (int taps = 0; taps < 600 && party(); ++taps) {
        // Two taps in three fall on the upper 480 units, the rest anywhere on the screen, and
        // about one in twenty is followed by back.
        player().touch({dice() % 640, dice() % 3 ? dice() % 480 : dice() % 1136});
        player().lift();
        if (dice() % 20 == 0) player().back();
    }
}

}  // namespace

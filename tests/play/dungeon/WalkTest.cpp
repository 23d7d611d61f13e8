/*
 * Checks the dungeon one feature at a time: the lobby, the kinds of cells, the menu, the automatic
 * walk, the closing time and steps that the server refuses, delays or loses. A test usually places
 * the party with enter() or resume(), walks a few cells and compares place() and the points. A run
 * starts with 30 points and a plain step costs one, so the expected numbers can be counted from
 * the ways walked. A call of server.expect() has to come before the action whose request it
 * answers.
 */
#include "game/common/settings/graphics.h"
#include "game/features/dungeon/ScheduleView.h"
#include "game/features/playerinfo/Model.h"
#include "game/scenes/DungeonSelect/Argument.h"
#include "server/devils.h"
#include "tests/play/dungeon/Gate.h"
#include "tests/play/replies.h"

using namespace Ashgrove;
using testing::Pair;
using tests::Gate;
using tests::text;
namespace Flag = Game::Dungeon::MapUnitFlag;

namespace {

TEST_F(Gate, LobbyShowsStagesAndHours) {
    // Three minutes into the month plus five make 8, the middle of its 16.
    game.clock.pass(5 * 60);  // to the full moon
    own->state<GameServer::Gate::Progress>().reached = 2;
    begin(Scenes::DungeonSelect::Argument{1});
    picture("dungeon_lobby");
    player().tap("dungeon_moon");
    await("50%");
    player().tap(text("common_close"));
    player().tap(GetText("dungeon_select_floor_prefix", 3));
    await(text("dungeon_select_floor_ng"));
    player().tap("btnInfo");
    reach("DungeonSelect.Info");
    picture("dungeon_stage_info");
    player().back();
    reach("DungeonSelect");

    bool hasMoved = false;
    Game::Dungeon::ScheduleView::Create()->onClickMoveGD = [&] { hasMoved = true; };
    picture("dungeon_schedule");
    player().tap("btnMove");
    EXPECT_TRUE(hasMoved);
}

TEST_F(Gate, FirstFloorHasAStoryDropsAndAHealSpot) {
    enter(1);
    picture("dungeon_start");
    // From (2, 5) to (2, 4), (3, 4) and (4, 4), where 200 macca lie; three steps leave 27 points.
    walk("NEE");
    await("200");
    rest();
    EXPECT_EQ(context().makka, own->macca);
    EXPECT_EQ(context().dp, 27);
    walk("E");
    rest();
    EXPECT_THAT(place(), Pair(4, 4)) << "a wall";
    EXPECT_EQ(context().dp, 27);
    walk("WWN");
    await("×10");
    rest();
    // 27 less three steps is 24, and the drop of 10 isn't cut off at 30.
    EXPECT_EQ(context().dp, 34) << "beyond the maximum";
    picture("dungeon_corridor");
}

TEST_F(Gate, MoonMakesRoomForAStoryAndForTheMenuBelowIt) {
    own->knownStories = {};
    enter(1);
    walk("N");
    // Calls the button's handler directly, because the story is about to cover the screen and a
    // tap might not get through; the menu thus opens below the story.
    player().find("menuBtn")->get<engine::Button>()->onClick();
    hearOut();
    player().wait(1);
    picture("dungeon_menu_after_story");
    EXPECT_TRUE(player().sees("btnMoveMode"));
    EXPECT_FALSE(player().sees("dungeon_moon"));
    player().back();
    EXPECT_TRUE(player().waitUntil([&] { return player().sees("dungeon_moon"); }));
}

TEST_F(Gate, HealSpotHealsOnceAndOnlyIfTheServerAgrees) {
    resume(1, 2, 2, [&] {
        // Words are indexed like cells: on a floor 5 wide, 12 is (2, 2), the cell where this run
        // is left. Its battle has to go, or the resumed run would open with it.
        run().words[12] &= ~Flag::Battle;
        run().dp = 10;
        run().dir = 3;
        run().hp[own->parties[0]->devils[0]] = 1;
    });
    const auto visit = [&] {
        walk("W");
        read("master_heal_000");
        read("master_heal_001");
        player().find("btnYes");
        picture("dungeon_heal");
        player().tap("btnYes");
    };
    rest();
    picture("dungeon_door");
    server.expect({.url = "GateDungeonFloorUpdate.do", .refusal = {{17005, "no"}}});
    visit();
    player().tap(text("common_close"));
    rest();
    EXPECT_EQ(context().devils[0]->hp, 1);

    const int macca = own->macca;
    visit();
    read("dungeon_heal_done");
    rest();
    EXPECT_EQ(context().devils[0]->hp, context().devils[0]->hptotal);
    // The two visits take 10 down to 8, and healing gives 15 points besides the health.
    EXPECT_EQ(context().dp, 8 + 15);
    EXPECT_EQ(own->macca, macca - 300);
    // The heal spot isn't a place to stay: the party stands where it came from, so the next W
    // visits it again.
    EXPECT_THAT(place(), Pair(2, 2));
    walk("W");
    read("dungeon_heal_spot_used");
}

TEST_F(Gate, ZonesHurtDarkenTurnAndWarp) {
    enter(2);
    // The way north from (1, 5) crosses four zones in turn: one that hurts, one that darkens, one
    // that turns and one that warps.
    walk("N");
    rest();
    EXPECT_LT(context().devils[0]->hp, context().devils[0]->hptotal);
    EXPECT_EQ(context().devils[0]->hp, run().hp.at(context().devils[0]->uniq));
    picture("dungeon_poison");
    walk("N");
    rest();
    picture("dungeon_dark");
    EXPECT_FALSE(player().sees("btnMapChange"));
    // Two steps would leave 28; the zones take one more, which the party with the skills below
    // doesn't lose.
    EXPECT_EQ(context().dp, 27);
    walk("N");
    rest();
    // East or west, although the party came north. The next walk("N") still goes north, as it
    // reads the new direction.
    EXPECT_EQ(int(party()->dir()) % 2, 1);
    walk("N");
    rest();
    // The fourth step reaches (1, 1), and the warp carries the party on to (4, 1).
    EXPECT_THAT(place(), Pair(4, 1));
    player().tap("btnMapChange");
    picture("dungeon_map");
    player().tap("btnMapChange");
    EXPECT_FALSE(player().sees("plView"));

    walk("EN");
    await(text("dungeon_floor_ok"));
    picture("dungeon_stairs");
    player().tap("btnNo");
    rest();
    EXPECT_THAT(place(), Pair(5, 1));
    walk("N");
    player().tap("btnYes");
    ASSERT_TRUE(player().waitUntil([&] { return party() && party()->model().currentFloor == 3; }));
    rest();
    EXPECT_EQ(context().dp, 21);
}

TEST_F(Gate, DungeonSkillsMakeZonesHarmless) {
    for (size_t slot = 0; const int kind : {136, 141, 126, 142})
        own->parties[0]->devils.entries()[slot++] = GameServer::addDevil(*own, GameServer::makeDevil(kind))->uniq;
    enter(2);
    walk("NN");
    rest();
    EXPECT_EQ(context().devils[0]->hp, context().devils[0]->hptotal);
    EXPECT_EQ(context().dp, 28);
    EXPECT_TRUE(player().sees("btnMapChange"));
    player().wait(3);
    picture("dungeon_skills");
}

TEST_F(Gate, MenuSetsMovingAndQualityAndShowsTheRanking) {
    language = "zh";
    size = {640, 1386};
    GameServer::Gate::hurtGatekeeper(*own, 1000);
    enter(3);
    player().tap("menuBtn");
    picture("dungeon_menu");
    player().back();
    EXPECT_TRUE(player().waitUntil([&] { return !player().sees("btnMoveMode"); }));
    player().tap("menuBtn");
    player().tap("btnMoveMode");
    player().tap("moveMode[2]");
    picture("dungeon_move_setting");
    EXPECT_FALSE(player().sees("dungeon_moon")) << "under the information";
    player().flick("moveMode[2]", {-200, 0});
    player().back();
    rest();
    EXPECT_THAT(place(), Pair(3, 5)) << "no swipe reaches through a panel";
    picture("dungeon_flicks");
    await(text("dungeon_setting_flick_1"));
    player().touch({450, 800});
    for (const float x : {400, 330, 250}) player().move({x, 800});
    player().lift();
    // A moment for the swipe to set the party going; rest() could otherwise be satisfied before
    // the step has begun.
    player().wait(0.1f);
    rest();
    EXPECT_THAT(place(), Pair(4, 5));
    EXPECT_EQ(party()->dir(), Game::Dungeon::Direction::North);

    // Empties when the old party is destroyed, which shows that changing the quality has built the
    // scene anew.
    const auto before = party();
    fromMenu("btnSetting");
    player().tap(Common::Context::GraphicsQuality() == Common::Context::GraphicsQualityLevel::Low ? "tglQuality[1]"
                                                                                                  : "tglQuality[0]");
    player().tap("tglSwipeV");
    picture("dungeon_setting");
    player().tap("btn_back");
    ASSERT_TRUE(player().waitUntil([&] { return !before; }));
    rest();
    await(text("dungeon_flick_up"));
    EXPECT_THAT(place(), Pair(4, 5));
    // 4 + 5 * 7 = 39 is the party's cell; its footprint has survived the rebuilding.
    EXPECT_TRUE(context().floor->unit[39] & Flag::FootPrint);

    server.expect({.url = "Setting.do", .refusal = {{17010, "no"}}});
    fromMenu("btnSetting");
    player().tap("tglDramaRead");
    player().tap("btn_back");
    player().flick(text("setting_connect_failure_txt"), {-200, 0});
    player().tap(text("setting_connect_failure_connect"));
    waitForReplies(player());
    EXPECT_EQ(own->setting.skip_readed, 0);
    EXPECT_THAT(place(), Pair(4, 5)) << "nor through a dialog";

    server.expect({.url = "GateDungeonRanking.do", .refusal = {{17010, "no"}}});
    fromMenu("btnRanking");
    player().tap(text("common_close"));
    fromMenu("btnRanking");
    await(GetText("dungeon_ranking_rank_num", 2));
    picture("dungeon_ranking");
    player().tap("dungeon_ranking_floor_item");
    await(GetText("dungeon_ranking_sel_gk_floor", 3));
    player().tap("btn_back");
    rest();
    player().tap("devil0");
    reach("DevilSimple");
    player().back();
    rest();
    waitForReplies(player());  // while it waits, the clock crawls
    player().hold("devil1", 2);
    reach("Devil");
    picture("dungeon_devil");
    EXPECT_FALSE(player().sees("btnReview")) << "which would end the run";
    player().tap(text("devil_tab_magatama"));
    EXPECT_FALSE(player().sees("btnEquip"));
    player().back();
    rest();
    picture("dungeon_after_devil");
}

TEST_F(Gate, RunIsSuspendedResumedMovedAndGivenUp) {
    enter(2);
    walk("EE");
    fromMenu("btnFloor");
    picture("dungeon_floors");
    player().tap("btnExit");
    picture("dungeon_leave");
    player().tap(text("dungeon_leave_dlg_suspend"));
    ASSERT_TRUE(player().waitUntil([&] { return server.count("GateDungeonSuspend.do") == 1; }));

    begin(Entry{.is_restart = true});
    rest();
    EXPECT_THAT(place(), Pair(3, 5));
    EXPECT_EQ(context().dp, 28);
    fromMenu("btnFloor");
    player().tap(GetText("dungeon_select_floor_prefix", 1));
    ASSERT_TRUE(player().waitUntil([&] { return party() && party()->model().currentFloor == 1; }));
    fromMenu("btnFloor");
    player().tap("btnExit");
    player().tap(text("dungeon_leave_dlg_quit"));
    expectEnd();
}

TEST_F(Gate, AutomaticWalkGoesOnUntilThePointsRunOut) {
    // Two points last for two steps, from (0, 5) to (2, 5), and the walk stops there with the
    // question.
    resume(3, 0, 5, [&] { run().dp = 2; });
    rest();
    const int ap = context().ap;
    player().tap("btnAutoMove");
    await(text("game_fail_dp_title"));
    EXPECT_THAT(place(), Pair(2, 5));
    picture("dungeon_out_of_points");
    server.expect({.url = "GateDungeonHealStamina.do", .refusal = {{17010, "no"}}});
    player().tap(text("game_fail_dp_btn_item"));
    player().tap(text("common_close"));
    player().tap(text("game_fail_dp_btn_item"));
    await(GetText("game_fail_dp_recover_msg", 30));
    player().tap(text("common_close"));
    rest();
    EXPECT_EQ(Game::PlayerInfo::Model::AP(), ap - 5);

    // Empties the client's own count and not the server's run, so that the next step brings up the
    // question again.
    party()->model().floorCtx->dp = 0;
    walk("E");
    player().tap(text("common_cancel"));
    player().tap(text("dungeon_btn_leave"));
    expectEnd();
}

TEST_F(Gate, AutomaticWalkWaitsForATapAfterARestart) {
    resume(2, 1, 5);
    rest();
    player().tap("btnAutoMove");
    // Waits for proof that the walk was under way, or standing still after the restart would mean
    // nothing.
    ASSERT_TRUE(player().waitUntil([&] { return place() != std::pair(1, 5); }));
    begin(Entry{.is_restart = true});
    rest();
    const auto there = place();
    player().wait(2);
    EXPECT_EQ(place(), there);
}

TEST_F(Gate, AutomaticWalkFindsTheStairsFromWhereAWarpHasLeftIt) {
    resume(2, 1, 2, [&] {
        // With everything else already trodden, only the warp and the stairs are left for the walk
        // to look for.
        for (int64_t& word : run().words)
            if (!(word & (Flag::WarpZone | Flag::Stairs))) word |= Flag::FootPrint;
    });
    rest();
    player().tap("btnAutoMove");
    await(text("dungeon_floor_ok"));
    // On a floor 6 wide these are (1, 2), (1, 1), then by the warp (4, 1), (5, 1) and the stairs
    // at (5, 0).
    EXPECT_THAT(party()->model().getSteps().entries(), testing::ElementsAre(13, 7, 10, 11, 5));
    EXPECT_FALSE(party()->model().AutoMode());
}

TEST_F(Gate, StepWaitsForItsReportWhileTheServerIsSlowOrAway) {
    resume(1, 3, 4);
    rest();
    const int macca = own->macca;
    // The first report fails after a delay and up to 99 more are dropped, so the step stays
    // unconfirmed until forgetTroubles().
    server.expect({.url = "GateDungeonFloorUpdate.do", .delay = 0.5, .cut = true});
    server.expect({.url = "GateDungeonFloorUpdate.do", .times = 99, .drop = true});
    walk("E");
    for (int taps = 0; taps < 30; ++taps) {
        player().touch({320, 220});  // where the party would turn back
        player().lift();
    }
    player().find(text("common_close"));
    server.forgetTroubles();
    player().tap(text("common_close"));
    await("200");
    rest();
    EXPECT_THAT(place(), Pair(4, 4));
    // Gained once, however often the step was reported.
    EXPECT_EQ(own->macca, macca + 200);
    EXPECT_EQ(context().makka, own->macca);

    // Ended behind the client's back: the client learns of it when it reports its next steps.
    GameServer::Gate::endRun(*own);
    walk("WW");
    player().tap(text("common_close"));
    expectEnd();
}

TEST_F(Gate, ClosesOnceWhenItsTimeIsUp) {
    resume(2, 1, 5, [&] { run().end = game.clock.now() + 100'000; });  // on a busy machine, loading takes many frames
    // The run has 100 seconds left, so the wait must outlast them; longer frames get there in
    // fewer steps.
    player().patience = 110;
    player().frame = 0.2f;
    await(GetText("dungeon_close_msg", 60));
    picture("dungeon_news");
    await(text("dungeon_btn_leave"));
    player().back();
    player().tap(text("dungeon_btn_leave"));
    expectEnd();
}

TEST_F(Gate, ClosesAlsoForAPartyThatCannotWalkAway) {
    resume(2, 1, 5, [&] {
        run().end = game.clock.now() + 100'000;
        run().dp = 0;
        for (const auto& devil : own->devils) run().hp[devil.uniq] = 0;
    });
    player().tap(text("common_cancel"));
    player().find(text("dungeon_btn_stay"));
    player().frame = 0.2f;
    // Outlasts the 100 seconds while the question stands open, so that staying is chosen when it
    // is too late.
    player().wait(100);
    player().tap(text("dungeon_btn_stay"));
    player().tap(text("dungeon_btn_leave"));
    expectEnd();
}

TEST_F(Gate, StaysOpenWhenOneDayFollowsAnother) {
    // pass() counts seconds and timeOfDay() milliseconds. From 12:03:00, or 43,380 s, this adds
    // 42,960 s and arrives at 23:59:00; the 70 seconds below then cross midnight.
    game.clock.pass(int(24 * 3600 - 60 - Game::Dungeon::timeOfDay(game.clock.now()) / 1000));
    resume(2, 1, 5);
    rest();
    picture("dungeon_at_midnight");
    player().frame = 0.2f;
    player().wait(70);
    walk("E");
    rest();
    EXPECT_THAT(place(), Pair(2, 5));
}

TEST_F(Gate, NoBattleFollowsTheServersWordThatItHasClosed) {
    resume(1, 2, 3);
    rest();
    // A moment long past, and not 0, which stands for a run that is over. Set after rest(), so the
    // client still takes the dungeon for open when it steps onto the battle at (2, 2).
    run().end = 1;
    walk("N");
    player().tap(text("dungeon_btn_leave"));
    expectEnd();
    EXPECT_EQ(server.count("GateDungeonBattleEntry.do"), 0);
}

TEST_F(Gate, FloorThatCannotBeEnteredLeadsOutAgain) {
    // Floor 4 is refused by the server; in the second round floor 1 gets an answer that carries
    // points but no floor.
    for (const bool isRefused : {true, false}) {
        begin(Scenes::DungeonSelect::Argument{1});
        if (!isRefused)
            server.expect({.url = "GateDungeonFloorEntry.do", .text = R"({"res_code": 0, "ctx": {"dp": 3}})"});
        Sys::Scene::Manager::Change(Sys::Scene::Attribute::NoReturn(Entry{1, 2, 1, isRefused ? 4 : 1}));
        player().tap(text("common_close"));
        expectMap();
    }
}

TEST_F(Gate, StageShowsWhatIsNearAndKeepsMarkersWithTheirBits) {
    using Stage = Game::DungeonStage::Stage;
    enter(3);
    const auto stage = party()->node().parent()->below<Stage>().at(0);
    const auto corners = [&](Common::Context::GraphicsQualityLevel quality) {
        Common::Context::SetGraphicsQuality(quality);
        stage->CullingCheck(0);
        return stage->node().find("stone")->get<Game::DungeonStage::Masonry>()->mesh->vertices.size();
    };
    EXPECT_LT(corners(Common::Context::GraphicsQualityLevel::Low),
              corners(Common::Context::GraphicsQualityLevel::High));

    const int cell = party()->pos() + 1;
    // Makes append() leave the battle bit out, while the box in the same call still has to get its
    // marker.
    stage->no_battle = true;
    stage->append(cell, Flag::SocialBox | Flag::Battle);
    EXPECT_FALSE(stage->grid().has(cell, Flag::Battle));
    const auto first = stage->marker(Stage::Marker::Box, cell);
    stage->remove(cell, Flag::SocialBox);
    stage->append(cell, Flag::SocialBox);
    stage->MapUpdate(9999, Flag::Drop, {});
    player().wait(2.5f);
    EXPECT_FALSE(first);
    EXPECT_TRUE(stage->marker(Stage::Marker::Box, cell)) << "the one that came while the first was still going";
}

TEST_F(Gate, GatekeeperStandsBeforeWhoeverGoesOnFromHisCell) {
    using Stage = Game::DungeonStage::Stage;
    resume(3, 3, 1, [&] { run().dir = int(Game::Dungeon::Direction::West); });
    read("dungeon_raid_battle_info");
    player().tap("btnNo");
    read("dungeon_raid_ignore");
    rest();
    const auto stage = party()->node().parent()->below<Stage>().at(0);
    const auto body = stage->marker(Stage::Marker::Raid, party()->pos())->node().findBelow("gkRoot");
    // The z of a screen point is its depth before the camera, so the gatekeeper has to stand ahead
    // of the party and not on top of it.
    EXPECT_GT(stage->camera()->eye()->toScreen(body->position()).z, 0.05f);
}

TEST_F(Gate, RefusedWarpLeavesThePartyWhereItIs) {
    resume(2, 1, 2);
    server.expect({.url = "GateDungeonFloorUpdate.do", .refusal = {{17010, "no"}}});
    walk("N");
    player().tap(text("common_close"));
    rest();
    // The step onto the warp stands, but without the server's consent it doesn't carry on to (4,
    // 1).
    EXPECT_THAT(place(), Pair(1, 1));
}

}  // namespace

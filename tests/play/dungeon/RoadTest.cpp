/*
 * Plays whole trips through the dungeon, with the screens that lead in and out of it and the
 * battles on its cells. The helpers of Road each cover a stretch between two scenes, and their
 * order matters: win() expects a battle that is about to open and stops once the result has been
 * read, so rest() has to come before place() is asked again. Where a test acts inside a battle,
 * awaitCommand() comes first, because the battle's view and its enemies are there only then.
 */
#include "engine/world/World.h"
#include "game/battle/hud/View.h"
#include "game/scenes/DungeonSelect/Argument.h"
#include "tests/play/dungeon/Gate.h"
#include "tests/play/lessons.h"

using namespace Ashgrove;
using testing::Pair;
using tests::text;

namespace {

// With the screens before and after a floor, and its battles.
class Road : public tests::Gate {
protected:
    engine::Ref<Scenes::Battle::UI::View> awaitCommand() {
        // Looked up anew at each check, since the battle's view may not exist when the wait
        // begins.
        const auto hud = [] { return engine::World::current().find<Scenes::Battle::UI::View>(); };
        // A battle gets more time than other screens to appear; the old value is put back
        // afterwards so that later waits give up as early as before.
        const float usual = std::exchange(player().patience, 40);
        EXPECT_TRUE(player().waitUntil([&] { return hud() && hud()->command->isShown(); })) << player().screen();
        player().patience = usual;
        return hud();
    }
    void slayAll() {
        // Taking away exactly what each enemy has leaves 0, so the fight is decided without
        // playing it.
        for (auto* enemy : awaitCommand()->status->items().front()->Devil().battle().model.EnemyGroup())
            enemy->incHP(-enemy->HP(), true);
    }
    void win() {
        reach("Battle");
        ASSERT_TRUE(player().waitUntil(Scenes::Battle::skipBattle));
        reach("Result");
        player().back();  // which mustn't lead to the floor as it was
        player().wait(0.5f);
        ASSERT_EQ(phone->scene(), "Result");
        readResult();
    }
    void readResult() {
        const float usual = std::exchange(player().patience, 40);
        phone->readResult();
        player().patience = usual;
    }
    void leaveBy(const char* key) {
        fromMenu("btnFloor");
        player().tap("btnExit");
        player().tap(text(key));
        reach("Map.Panel");
    }
    void passTheSchedule() {
        reach("Home");
        player().tap("btnGate");
        player().tap("btnMove");
    }
};

TEST_F(Road, LeadsFromHomePastTheBossToTheNextFloorAndBack) {
    // The constructor marked the entrance story as known; here it has to play, or hearOut() below
    // would wait in vain.
    own->knownStories.clear();
    begin("Home");
    passTheSchedule();
    reach("DungeonSelect");
    player().tap("btnInfo");
    player().tap("devil_ic_s");
    reach("DevilSimple");
    player().back();
    reach("DungeonSelect.Info");
    player().tap("info_ui/button_back/edgeButton/btn_back");
    reach("DungeonSelect");
    player().tap(GetText("dungeon_select_floor_prefix", 1));
    reach("BattleDungeonParty");
    player().tap("btnBattle");
    walk("N");
    hearOut();
    walk("NN");
    win();
    rest();
    // Three steps north from (2, 5) met the battle on (2, 2), and winning leaves the party on that
    // cell.
    EXPECT_THAT(place(), Pair(2, 2));
    EXPECT_EQ(party()->dir(), Game::Dungeon::Direction::North);
    walk("NN");
    player().find("btnNo");
    picture("dungeon_boss");
    player().tap("btnNo");
    rest();
    // Declining the boss puts the party back from (2, 0) to the cell it came from.
    EXPECT_THAT(place(), Pair(2, 1));
    const int cp = own->cp;
    walk("N");
    player().tap("btnYes");
    win();
    EXPECT_EQ(own->cp, cp + 30) << "for the first time";
    player().tap("btnYes");
    ASSERT_TRUE(player().waitUntil([&] { return party() && party()->model().currentFloor == 2; }));
    // One entry for each floor, 1 and 2; coming back from the battle in between needed no other.
    EXPECT_EQ(server.count("GateDungeonFloorEntry.do"), 2);
    leaveBy("dungeon_leave_dlg_quit");
    player().tap("btnOpen");
    player().tap("btnHome");
    reach("Home");
}

TEST_F(Road, LeadsFromTheMapAndFromHomeIntoARunThatWasSuspended) {
    enter(2);
    walk("EE");
    leaveBy("dungeon_leave_dlg_suspend");
    player().tap("btnGD");
    rest();
    EXPECT_THAT(place(), Pair(3, 5));
    walk("E");
    leaveBy("dungeon_leave_dlg_suspend");
    player().tap("btnOpen");
    player().tap("btnHome");
    passTheSchedule();
    rest();
    EXPECT_THAT(place(), Pair(4, 5));
    // Three steps from 30 points; suspending and resuming twice costs none.
    EXPECT_EQ(context().dp, 27);
}

TEST_F(Road, SetsASoulFreeAndFightsTheGatekeeper) {
    enter(3);
    walk("N");
    player().tap("btnWall");
    player().tap("btnYes");
    slayAll();
    win();
    await(worded("解放され", "獲得解放"));
    EXPECT_THAT(GameServer::Gate::soulsOf(*own), testing::IsEmpty());

    const auto challenge = [&] {
        resume(3, 2, 1);
        walk("E");
        read("dungeon_raid_battle_info");
    };
    challenge();
    // Set between the question and the answer: the client still offers the fight, and only the
    // server knows that the gatekeeper has fallen.
    game.state<GameServer::Gate::GatekeeperDamage>().sum = GameServer::Gate::gatekeeperStrength(*own);  // by others
    player().tap("btnYes");
    player().tap(text("common_close"));
    read("dungeon_gk_not_exists");
    rest();

    challenge();
    player().tap("btnYes");
    win();
    rest();
    EXPECT_FALSE(run().has(Game::Dungeon::MapUnitFlag::RaidBoss));
}

TEST_F(Road, LeadsOutOfTheBossRoomAfterAWithdrawal) {
    resume(1, 2, 1);
    walk("N");
    player().tap("btnYes");
    awaitCommand();
    player().tap("btnMenu");
    player().tap(text("battle_withdraw"));
    player().tap(text("battle_dungeion_withdraw_ok"));
    player().find(text("battle_game_over_tap"));
    player().touch({320, 568}), player().lift();
    readResult();
    rest();
    EXPECT_THAT(place(), Pair(2, 1));
    EXPECT_EQ(context().dp, 27) << "in, away, and out";
}

TEST_F(Road, WhoWasClosedInAFightTakesItUpAgain) {
    // Cell (2, 2) holds a battle. With no points left the question about them comes first, and
    // staying must still lead into the fight.
    resume(1, 2, 2, [&] { run().dp = 0; });
    player().tap(text("common_cancel"));
    player().tap(text("dungeon_btn_stay"));
    reach("Battle");

    // The same rule for the soul's cell, just north of where floor 3 starts, and below for the
    // gatekeeper's.
    resume(3, 3, 4);
    player().tap("btnWall");
    player().tap("btnYes");
    reach("Battle");

    resume(3, 3, 1);
    read("dungeon_raid_battle_info");
    player().tap("btnYes");
    reach("Battle");
}

TEST_F(Road, TeachesANewcomerInTheTutorialDungeon) {
    own->pendingTutorials = {400, 1000};
    // Also true before a story has begun, which is why several waits below ask for something else
    // on the screen as well.
    const auto isTold = [] { return !Game::Drama::ViewOnDrama::GetInstance(); };
    const auto follow = [&](const std::function<bool()>& isOver) { tests::followUntil(player(), isOver); };
    begin(Scenes::DungeonSelect::Argument{1});
    follow([&] { return phone->scene() == "Dungeon" && player().sees("spot"); });
    picture("dungeon_tutorial");
    follow([&] { return isTold() && player().sees("moveMode[0]"); });
    player().back();
    rest();
    EXPECT_THAT(place(), Pair(1, 5));
    player().tap("btnAutoMove");
    await(text("dungeon_tutorial_auto_ng"));

    walk("N");
    follow([&] { return phone->scene() == "Battle" && !isTold(); });
    begin(Entry{.is_restart = true});  // the client was closed meanwhile
    // The restart has to come back into the battle and to its story, not to the floor.
    follow([&] { return phone->scene() == "Battle" && !isTold(); });
    follow(isTold);
    ASSERT_TRUE(player().waitUntil(Scenes::Battle::skipBattle));
    follow([&] { return phone->scene() == "Result" && player().sees("spot"); });
    picture("dungeon_tutorial_spoils");
    follow(isTold);
    readResult();
    walk("N");
    follow([&] { return player().sees("spot"); });
    begin(Entry{.is_restart = true});  // closed again, at the door
    follow([&] { return player().sees("spot"); });
    player().find("btnUp");
    picture("dungeon_tutorial_door");
    follow([&] { return isTold() && player().sees("btnWall"); });
    read("master_heal_000");
    read("master_heal_001");
    follow([&] { return isTold() && run().healUsed; });
    read("dungeon_heal_done");
    walk("WN");
    follow([&] { return !party()->isBusy(); });
    walk("N");
    // The run ends while the lesson is followed, with no exit chosen from the menu.
    follow([&] { return run().end == 0; });
    expectEnd();
    EXPECT_THAT(own->pendingTutorials, testing::IsEmpty());
}

}  // namespace

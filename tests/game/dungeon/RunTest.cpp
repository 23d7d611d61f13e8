/*
 * Plays the gate dungeon as a client whose game server lives in the same test, so that replies can
 * be checked against the server's own state. A fight takes a fixed course: enter a floor, find a
 * cell by its flag, report it, enter the battle and send the result. Clock and luck are set by
 * hand, which makes openings, moon ages and draws repeatable. An expectedCode stays in force for
 * the requests after it until it is set again.
 */
#include "game/features/dungeon/Model.h"
#include "game/http/battle/messages.h"
#include "game/http/define/Game.h"
#include "game/http/define/Item.h"
#include "game/http/define/ResCode.h"
#include "game/http/event/records.h"
#include "game/http/facility/messages.h"
#include "game/http/master/master.h"
#include "game/http/user/messages.h"
#include "server/devils.h"
#include "server/dungeons.h"
#include "server/stamina.h"
#include "tests/game/Client.h"

using namespace Ashgrove::Game::Dungeon;
using namespace Ashgrove::Http::Battle;
using namespace Ashgrove::Http::Dungeon;
using Ashgrove::Http::Array;
namespace Code = Ashgrove::Server::Define::ResCode;
using testing::ElementsAre;

namespace {

class Runs : public Ashgrove::Http::Client {
protected:
    Runs() {
        // The clock has to stand before the login, and player() takes the first entry of players
        // unchecked, so the login has to come before its first use.
        game.clock.stopAt(1'700'000'123'000);
        load(logIn()->basedata_version);
        // A pending tutorial can open a closed gate, which would spoil the tests of its hours.
        // With 3 as the floor reached, tests can enter floors 1 to 3 directly.
        player().pendingTutorials.clear();
        player().state<GameServer::Gate::Progress>().reached = 3;
    }
    GameServer::Player& player() { return *game.players.begin()->second; }
    std::shared_ptr<SCFloorContext> enter(int floor) {
        return ask<GateDungeonFloorEntryRequest>(1, floor, 1, 2, 0)->ctx;
    }
    auto report(int pos, DungeonEventType event, int key = -1) {
        return ask<GateDungeonFloorUpdateRequest>(pos, 0, 20, int(event), Array<int>{pos}, 1, key, -1);
    }
    // Gives the first cell whose word has one of the given bits. Without such a cell the result is
    // the number of cells, which is no position on the map.
    static int find(const SCFloorContext& run, int64_t bit) {
        const auto& words = run.floor->unit;
        return int(std::distance(words.begin(),
                                 std::find_if(words.begin(), words.end(), [&](auto word) { return word & bit; })));
    }
    // Leaves the fight open, so that end or hurtGatekeeper can send its result.
    void meetGatekeeper() {
        const int cell = find(*enter(3), MapUnitFlag::RaidBoss);
        report(cell, DungeonEventType::GateKeeper);
        ask<GateDungeonBattleEntryRequest>(cell, 1, 2);
    }
    // The position comes from the server's run, so a result fits whichever cell was reported last.
    // Victories are sent as 1.
    auto end(int result, int64_t damage = 0) {
        return ask<GateDungeonBattleResultRequest>(player().state<GameServer::Gate::Run>().pos, result,
                                                   Array<int64_t>(), "[]", "", "[]", "[]", damage, 1, 90);
    }
    // How many presents it brings.
    size_t hurtGatekeeper(int64_t damage) {
        const size_t before = player().presents.size();
        end(0, damage);
        return player().presents.size() - before;
    }
};

TEST_F(Runs, HurtsAndHealsWithinItsLimits) {
    const auto run = enter(1);
    auto &living = *run->devils[0], &weak = *run->devils[1], &dead = *run->devils[2], &resting = *run->devils[4];
    // Skills are emptied so that the sums below depend on the given numbers alone.
    for (auto& devil : run->devils) devil.hp = 100, devil.hpmx = 200, devil.hptotal = 220, devil.skl = {};
    weak.hp = 20;
    dead.hp = 0;
    const auto hps = [&] { return std::vector{living.hp, weak.hp, dead.hp, resting.hp}; };
    SetDamage(*run, 1, 30, 100);
    SetDamage(*run, 1, -1, 0);
    // A cut of 100 percent leaves no damage, and a negative share does nothing.
    EXPECT_THAT(hps(), ElementsAre(100, 20, 0, 100));
    SetDamage(*run, 1, 30, 50);
    // 30 percent of hpmx is 60, and the cut of 50 halves it: 100 - 30 = 70. Whoever stands at 20
    // keeps 1 point instead of falling, the dead stay at 0, and devils[4] is spared because the
    // damage is meant for party 1.
    EXPECT_THAT(hps(), ElementsAre(70, 1, 0, 100));
    applyTrap(*run, {.type = SCSocialTrapInfo::Hurts, .hp_dmg_per = 25});
    // A trap takes 25 percent of 200 from the resting devil too, and again leaves the weak one its
    // last point.
    EXPECT_THAT(hps(), ElementsAre(20, 1, 0, 50));
    resting.hp = 210;
    applyTrap(*run, {.type = SCSocialTrapInfo::Heals});
    // Healing adds 60 and stops at hptotal, 220, not at hpmx. The dead are not revived.
    EXPECT_THAT(hps(), ElementsAre(80, 61, 0, 220));

    run->dp_max = 35;
    run->dungeon->dp_heal_per = 30;
    // 30 percent of 35 is 10 after rounding down. 30 + 10 is held at the maximum of 35, while 40,
    // already above it, is not brought down.
    for (const auto [before, after] : {std::pair{20, 30}, {30, 35}, {40, 40}}) {
        run->dp = before;
        useHealSpot(*run);
        EXPECT_EQ(run->dp, after);
    }
    applyTrap(*run, {.type = SCSocialTrapInfo::Refreshes});
    pickUp(*run, {Ashgrove::Server::Define::Game::PRIZE_TYPE_STAMINA, 4, 10, ""});
    // The last round left 40 points, and the two calls together make 50, so neither cuts them to
    // the maximum.
    EXPECT_EQ(run->dp, 50);
    loseDungeonPoints(*run, 500);
    EXPECT_EQ(run->dp, 0);
}

TEST_F(Runs, IsRefusedWhenItIsNotWhole) {
    const std::function<void(SCFloorContext&)> faults[] = {
        [](auto& run) { run.floor = {}; },      [](auto& run) { run.dungeon = {}; },
        [](auto& run) { run.party = {}; },      [](auto& run) { run.floor->unit.entries().pop_back(); },
        [](auto& run) { run.map_pos = 999; },   [](auto& run) { run.map_dir = 4; },
        [](auto& run) { run.floor->floor = 9; }};
    enter(1);
    for (const auto& fault : faults) {
        // Each fault gets a run fetched anew, and that run is found whole first, so the fault
        // alone can be what makes it fail.
        const auto run = ask<GateDungeonFloorResumeRequest>()->ctx;
        ASSERT_TRUE(isWhole(*run));
        fault(*run);
        EXPECT_FALSE(isWhole(*run));
    }
}

TEST_F(Runs, KeepsItsReportsShortAndItsNewsInOrder) {
    const auto run = enter(1);
    run->party.entries().pop_back();
    Model model(run);
    EXPECT_FALSE(model.swapParties());
    for (int pos = 0; pos < 350; ++pos) model.addStep(pos);
    EXPECT_EQ(model.getSteps().size(), 350u) << "the server has had none of them";
    model.confirmSteps();
    model.addStep(350);
    // Once confirmed, old steps may go: 51 to 350 are the latest 300.
    EXPECT_EQ(model.getSteps()[0], 51);

    for (const auto [priority, floor] : {std::pair{1, 1}, {1, 2}, {0, 3}})
        model.hlnews_queue->add({priority, floor, ""});
    // The lower priority number comes out first, and equal ones in the order they were added.
    for (const int floor : {3, 1, 2}) EXPECT_EQ(model.hlnews_queue->take()->floor, floor);

    model.setAutoMode(true);
    EXPECT_TRUE(model.AutoMode());
    // The auto mode is tied to the end of the opening in which it was switched on, so another
    // end_ts switches it off.
    ++run->dungeon->end_ts;
    EXPECT_FALSE(model.AutoMode()) << "in the next opening";
}

TEST_F(Runs, HaveMorePointsWhileAnEventGivesThem) {
    EXPECT_EQ(enter(1)->dp_max, 30);
    const auto& events = Ashgrove::Common::Context::master().events;
    const auto event =
        events.find(&Ashgrove::Http::Event::SCBD::event_type, Ashgrove::Server::Define::Game::EVENT_TYPE_GD_STAMINA_UP);
    game.clock.stopAt(event->term_end - GameServer::Clock::minute);
    const auto run = enter(1);
    EXPECT_EQ(std::pair(run->dp, run->dp_max), std::pair(45, 45));
    // These are seconds, while stopAt takes milliseconds. The event ended a minute ago, yet the
    // run keeps the 45 points it began with, and a new entry is back at 30.
    game.clock.pass(120);
    EXPECT_EQ(ask<GateDungeonFloorResumeRequest>()->ctx->dp_max, 45);
    EXPECT_EQ(enter(1)->dp_max, 30);
}

TEST_F(Runs, TheFirstOneBeginsAndGoesOnWhileTheGateIsClosed) {
    game.clock.pass(11 * 3600);  // to the evening
    player().pendingTutorials = {Ashgrove::Server::Define::Tutorial::DUNGEON_START};
    const int start = enter(1)->map_pos;
    EXPECT_TRUE(report(start, DungeonEventType::Walk));
    const auto gate = GameServer::gateDungeon(player());
    EXPECT_TRUE(gate->is_ply && gate->is_opn);
    // Giving the run up ends the exception: the clock hasn't moved, but the gate is closed again.
    ask<GateDungeonResultRequest>(0);
    EXPECT_FALSE(GameServer::gateDungeon(player())->is_opn);
}

TEST_F(Runs, SetTheirDevilsFreeInTownOnceTheGateHasClosed) {
    enter(1);
    const auto isBusy = [this] {
        ask<Ashgrove::Http::Facility::FacilityRequest>();
        return player().parties[0]->is_gd;
    };
    EXPECT_TRUE(isBusy());
    game.clock.pass(86'400);
    EXPECT_FALSE(isBusy());
}

TEST_F(Runs, OutlivesTheServer) {
    const TemporaryFolder kept;
    game.keepIn(kept.path / "game.json");
    const int poison = find(*enter(2), MapUnitFlag::DamageZone_Any);
    report(poison, DungeonEventType::Damage);

    // The second game knows nothing but the file, while the first one is still running.
    GameServer::Game after("content");
    after.keepIn(kept.path / "game.json");
    after.change([&] {
        const auto run = GameServer::Gate::contextOf(*after.players.begin()->second);
        // The 20 points are the value that report sends along with its position.
        EXPECT_EQ(std::tuple(run->floor->floor, run->map_pos, run->dp), std::tuple(2, poison, 20));
        EXPECT_EQ(find(*run, MapUnitFlag::FootPrint), poison);
        EXPECT_LT(run->devils[0]->hp, run->devils[0]->hptotal);
    });
}

TEST_F(Runs, AStoryThatWasCutOffIsToldAgain) {
    const int place = find(*enter(1), MapUnitFlag::Drama);
    // Resuming stands for a client that was cut off, so calling this between two reports changes
    // what the second one means.
    const auto waits = [&] { return find(*ask<GateDungeonFloorResumeRequest>()->ctx, MapUnitFlag::Drama) == place; };
    EXPECT_FALSE(report(place, DungeonEventType::Drama)->drama.empty());
    EXPECT_TRUE(waits());
    report(place, DungeonEventType::Drama);
    // A further report with no resume in between shows that the story was heard to its end, and
    // its mark goes.
    report(place, DungeonEventType::Walk);
    EXPECT_FALSE(waits());
}

TEST_F(Runs, AStoryStaysOnItsFloor) {
    using Ashgrove::Server::Define::Game::GATE_DUNGEON_ENTRY_TYPE_JUMP;
    report(find(*enter(1), MapUnitFlag::Drama), DungeonEventType::Drama);
    const auto cells = [](const auto& reply) { return reply->ctx->floor->unit.entries(); };
    // The story on floor 1 is still unfinished when the player jumps. Settling it on the next
    // request must not change the cell with the same number on floor 2.
    const auto next = cells(ask<GateDungeonFloorEntryRequest>(1, 2, 1, 2, GATE_DUNGEON_ENTRY_TYPE_JUMP));
    EXPECT_EQ(cells(ask<GateDungeonFloorResumeRequest>()), next);
}

TEST_F(Runs, AFallenDevilsSkillCountsUntilTheClientIsSentTheRunAnew) {
    const int poison = find(*enter(2), MapUnitFlag::DamageZone_Any);
    auto& run = player().state<GameServer::Gate::Run>();
    const auto hp = [&] { return GameServer::Gate::contextOf(player())->devils[0]->hp; };
    run.damageCut = 100;  // by a skill of somebody who has fallen since
    const int before = hp();
    report(poison, DungeonEventType::Damage);
    EXPECT_EQ(hp(), before);
    // Sending the run anew drops the old cut, so the same cell hurts this time.
    ask<GateDungeonFloorResumeRequest>();
    report(poison, DungeonEventType::Damage);
    EXPECT_LT(hp(), before);
}

TEST_F(Runs, SendsThePrizeOfAFloorWithoutABossOnce) {
    const int stairs = find(*enter(2), MapUnitFlag::Stairs);
    const size_t presents = player().presents.size();
    // The count was taken before the loop, so the second report of the same stairs may add neither
    // a present nor a record.
    for (int times = 0; times < 2; ++times) {
        report(stairs, DungeonEventType::Gate);
        EXPECT_EQ(player().presents.size(), presents + 1);
        EXPECT_EQ(ask<Ashgrove::Http::User::UserInfoRequest>()->record->gd, 1);
    }
}

TEST_F(Runs, SendsWhatTheGatekeepersRankingPromisesOnce) {
    const auto fight = [&](int64_t damage) {
        meetGatekeeper();
        return hurtGatekeeper(damage);
    };
    const auto isGuarded = [this] {
        return std::ranges::any_of(enter(3)->floor->unit.entries(),
                                   [](int64_t word) { return word & MapUnitFlag::RaidBoss; });
    };
    // Entering floor 3 costs points, and this test enters it many times.
    player().ap.points = 100;
    const int strength = GameServer::Gate::gatekeeperStrength(player());
    for (int gatekeeper = 0; gatekeeper < 2; ++gatekeeper) {
        // A blow without damage isn't taking part. The first one with damage brings a present, the
        // next brings none, and the one that lifts the sum to the full strength fells the
        // gatekeeper.
        EXPECT_EQ(fight(0), 0u);
        EXPECT_EQ(fight(10), 1u) << "for taking part";
        EXPECT_EQ(fight(10), 0u);
        EXPECT_EQ(fight(strength), 2u) << "for the first rank";
        EXPECT_FALSE(isGuarded()) << "the next one comes tomorrow";
        game.clock.pass(86'400);
    }
    fight(10);
    // The player's own 10 stay noted while the sum says that the gatekeeper has fallen. As the
    // player wasn't there, the presents come with the next entry to the floor, and the second
    // entry adds none.
    game.state<GameServer::Gate::GatekeeperDamage>().sum = strength;  // by others
    const size_t before = player().presents.size();
    for (int times = 0; times < 2; ++times) {
        enter(3);
        EXPECT_EQ(player().presents.size(), before + 2) << "for the fourth";
    }
}

TEST_F(Runs, ThankWhoeverStillFoughtAGatekeeperWhenTheNextOneCame) {
    player().ap.points = 100;
    auto& damage = game.state<GameServer::Gate::GatekeeperDamage>();
    for (const bool wasThanked : {false, true}) {
        if (wasThanked) {
            meetGatekeeper();
            hurtGatekeeper(10);
        }
        meetGatekeeper();
        // Everything but the count of the fallen goes back to its start: the gatekeeper in this
        // fight is gone, and the next one stands unhurt.
        damage = {.fallen = damage.fallen + 1};
        ask<GateKeeperSupportDamageRequest>();
        // The 1000 were dealt to the one that fell, so they must not count against the next. The
        // present for taking part still comes, unless the earlier blow of 10 has brought it.
        EXPECT_EQ(hurtGatekeeper(1000), wasThanked ? 0u : 1u);
        EXPECT_EQ(damage.sum, 0);
        EXPECT_EQ(GameServer::Gate::ownGatekeeperDamage(player()), 0);
    }
}

TEST_F(Runs, TellOfTheGatekeepersFallOnce) {
    const int stairs = find(*enter(3), MapUnitFlag::Stairs);
    const auto news = [&] {
        std::vector<int> states;
        const auto reply = report(stairs, DungeonEventType::Walk);
        for (const auto& line : reply->gknews) states.push_back(line.gk_state);
        return states;
    };
    // State 0 is told while the gatekeeper stands and 3 once it has fallen, and a state already
    // told isn't repeated.
    EXPECT_THAT(news(), ElementsAre(0));
    EXPECT_THAT(news(), ElementsAre());
    game.state<GameServer::Gate::GatekeeperDamage>().sum = GameServer::Gate::gatekeeperStrength(player());
    EXPECT_THAT(news(), ElementsAre(3));
    EXPECT_THAT(news(), ElementsAre());
}

TEST_F(Runs, AVictoryOverASoulBringsThatOfTheDevilOnItsStone) {
    const auto run = enter(3);
    const int cell = find(*run, MapUnitFlag::SocialBattle), soul = run->bat_symb[0]->devil_id;
    const auto told = report(cell, DungeonEventType::SocialBattle)->soc_info;
    EXPECT_EQ(told->dvl_id, soul);
    EXPECT_TRUE(told->reward.find(&Ashgrove::Http::Prize::SCPrize::id, soul));
    // Read after the report, which merely announces the reward, so that the rise by one can be
    // laid to the victory.
    const int before = player().souls[soul];
    EXPECT_TRUE(ask<GateDungeonBattleEntryRequest>(cell, 1, 2)->enemies.find(&SCDevilEnemy::id, soul));
    end(1);
    EXPECT_EQ(player().souls[soul], before + 1);
}

TEST_F(Runs, TheMoonAddsToWhatAVictoryBrings) {
    using GameServer::Clock;
    namespace Item = Ashgrove::Server::Define::Item;
    constexpr int64_t month = 16 * Clock::minute;
    const auto win = [&](int age) {
        // Goes to the start of the current 16-minute month and then one minute for each age, so
        // age 6 is its seventh minute. This may set the clock back.
        game.clock.stopAt(game.clock.now() / month * month + age * Clock::minute);
        const int cell = find(*enter(1), MapUnitFlag::Battle);
        report(cell, DungeonEventType::Battle);
        // The same luck in each fight leaves the moon as the reason why rewards differ.
        game.luck = 0;
        ask<GateDungeonBattleEntryRequest>(cell, 1, 2);
        return end(1)->reward;
    };
    player().ap.points = 100;
    const auto plain = win(3);
    EXPECT_TRUE(plain->item.empty());
    // Age 6 adds three tenths to the money, rounded down, while ages 0 and 2 bring an item that
    // carries the moon's tag.
    EXPECT_EQ(win(6)->get_money, plain->get_money * 13 / 10);
    for (const auto& [age, id, number] : {std::tuple{0, Item::EXP_MATERIAL_1, 1}, {2, Item::MAGNETITE, 40}}) {
        const auto reward = win(age);
        ASSERT_EQ(reward->item.size(), 1u);
        EXPECT_EQ(std::pair(reward->item[0]->id, reward->item[0]->num), std::pair(id, number));
        EXPECT_EQ(reward->item_tag[0]->id, int(Ashgrove::Http::Result::SCItemTag::MoonAge));
    }
}

// Neither what was signed nor what was paid is lost, and nobody is met twice.
TEST_F(Runs, AFightThatWasCutOffGoesOnWithThoseWhoAreLeft) {
    const int cell = find(*enter(1), MapUnitFlag::Battle);
    report(cell, DungeonEventType::Battle);
    const auto meet = [&] { return ask<GateDungeonBattleEntryRequest>(cell, 1, 2); };
    const auto kinds = [](const auto& entry) {
        std::vector<int> found;
        for (const auto& enemy : entry->enemies) found.push_back(enemy.id);
        return found;
    };
    game.luck = 0;
    const auto first = meet();
    // With other luck a new draw could bring other enemies, so meeting the same kinds again shows
    // that the fight was kept.
    game.luck = 0.99;
    const int cp = player().cp;
    ask<BattleContinueRequest>(0);
    EXPECT_LT(player().cp, cp);
    logIn();
    // The login gives back what was paid to go on in the fight that was cut off.
    EXPECT_EQ(player().cp, cp);
    EXPECT_EQ(kinds(meet()), kinds(first));

    const size_t devils = player().devils.size();
    const int64_t talker = first->talk->talk_tgt;
    EXPECT_TRUE(ask<BattleTalkRequest>(talker, 0, first->talk->talk_start_type, 0));
    EXPECT_EQ(ask<BattleTalkRequest>(talker, 0, first->talk->talk_start_type, 1)->result,
              int(TalkResult::ContractSuccess));
    logIn();
    // Writing the state out and reading it back shows that the contract and the shortened list of
    // enemies are part of what is saved.
    game.load(game.save());  // the server was closed as well
    const auto rest = meet();
    EXPECT_EQ(player().devils.size(), devils + 1);
    EXPECT_EQ(rest->enemies.size(), first->enemies.size() - 1);
    EXPECT_FALSE(rest->talk);
    expectedCode = Code::BATTLE_TALK_NOT_TALKING;
    EXPECT_FALSE(ask<BattleTalkRequest>(rest->enemies[0]->uniq, 0, 1, 0));

    player().state<GameServer::Fight>().currentWave().enemies.entries().clear();  // the last has joined
    const int exp = player().exp;
    // The login has to succeed, so the code expected of the talk is taken back first. With no
    // enemy left the fight counts as won, and the login pays out its experience without a result
    // from the client.
    expectedCode = 0;
    logIn();
    EXPECT_GT(player().exp, exp);
    expectedCode = Code::BATTLE_START_ERROR;
    EXPECT_FALSE(meet()) << "it is over";
}

// By a talk, or found by the way or on a defeated enemy, and not only on the gatekeeper.
TEST_F(Runs, HaveEveryRareDevilThatTheirStagesName) {
    using Ashgrove::Server::Define::Game::PRIZE_TYPE_DEVIL;
    const auto& world = GameServer::Gate::worldOf(player());
    for (const auto& stage : world.dungeon.stages) {
        std::set<int> found;
        const auto lookThrough = [&](const auto& prizes) {
            for (const auto& prize : prizes)
                if (prize.type == PRIZE_TYPE_DEVIL) found.insert(prize.id);
        };
        const auto meet = [&](int id) {
            const auto battle = GameServer::findEncounter(world.encounters, id);
            // A floor's boss is looked up as well, and an id without an encounter adds nothing.
            if (!battle) return;
            lookThrough(battle->drops);
            // The last two digits of talk_tgt count the enemies from 1: a target ending in 02 is
            // enemies[1]. They must not be 00, as the index would wrap around.
            for (const auto& wave : battle->waves)
                if (battle->is_talk && wave.talk) found.insert(wave.enemies[size_t(wave.talk->talk_tgt % 100 - 1)]->id);
        };
        for (const auto& shown : stage.floors) {
            const auto& floor = *std::ranges::find(world.floors, shown.num, &GameServer::Gate::World::Floor::num);
            lookThrough(floor.drops);
            for (const int battle : floor.battles) meet(battle);
            meet(floor.boss);
        }
        // More may be found than the stage names, but nothing it names may be missing.
        for (const int devil : stage.info->devils) EXPECT_TRUE(found.contains(devil)) << devil;
    }
}

TEST_F(Runs, GivesNothingTwiceAndEndsWithTheOpening) {
    const int ap = GameServer::stamina(player(), GameServer::Stamina::AP).points;
    const auto run = enter(3);
    // Entering floor 3 costs 8 points.
    EXPECT_EQ(run->ap, ap - 8);
    EXPECT_TRUE(player().parties[0]->is_gd);
    const int drop = find(*run, MapUnitFlag::Drop), box = find(*run, MapUnitFlag::SocialBox);
    EXPECT_EQ(report(drop, DungeonEventType::Treasure)->prize_info.size(), 1u);
    expectedCode = Code::GATE_DUNGEON_CANNOT_FIND_TREASURE_BOX;
    EXPECT_FALSE(report(drop, DungeonEventType::Treasure));
    expectedCode = Code::GATE_DUNGEON_NO_TREASURE_BOX;
    EXPECT_FALSE(report(box, DungeonEventType::BoxOpen, 1)) << "a key that has been tried";
    expectedCode = Code::GATE_DUNGEON_INVALID_FLOOR;
    EXPECT_FALSE(report(999, DungeonEventType::Walk));
    // Floor 3 is the highest reached, so floor 4 is refused with the same code as a cell off the
    // map.
    EXPECT_FALSE(ask<GateDungeonFloorEntryRequest>(1, 4, 1, 2, 2));
    expectedCode = Code::GATE_DUNGEON_CANNOT_MOVE_BOSS_NOT_DEFEATED;
    EXPECT_FALSE(ask<GateDungeonFloorEntryRequest>(1, 2, 1, 2, 1));

    game.clock.pass(23 * 3600);
    expectedCode = Code::GATE_DUNGEON_END;
    EXPECT_FALSE(report(drop, DungeonEventType::Walk));
    EXPECT_FALSE(GameServer::gateDungeon(player())->is_ply);
    EXPECT_FALSE(player().parties[0]->is_gd);
}

}  // namespace

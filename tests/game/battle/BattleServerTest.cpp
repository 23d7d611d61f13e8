/*
 * Plays the client's part against the game server in the same process, and checks both the replies
 * and the player's record on the server. The fixture logs in with a stopped clock; a test then
 * sends requests in the order a battle needs: an entry, a BattleNext for each further wave, and a
 * result. The server keeps the current fight between requests, so each new entry changes what the
 * later ones refer to. Before a request that must fail, the test announces the expected code with
 * refusal.
 */
#include "framework/common/server/ResCode.h"
#include "game/battle/ai/ComputerPlayer.h"
#include "game/battle/flow/Control.h"
#include "game/http/define/Game.h"
#include "game/http/define/ResCode.h"
#include "game/http/drama/messages.h"
#include "server/battles.h"
#include "server/dungeons.h"
#include "server/profile.h"
#include "server/summoners.h"
#include "tests/game/Client.h"

using namespace Ashgrove;
using namespace Ashgrove::Http;
using namespace Ashgrove::Http::Battle;
using Scenes::Battle::Argument;
using Scenes::Battle::GameManager;
using testing::ElementsAre;
namespace Flag = Game::Dungeon::MapUnitFlag;

namespace {

class BattleServer : public Client {
protected:
    BattleServer() {
        // With time standing still, whatever depends on the clock comes out the same on each run.
        game.clock.stopAt(1'700'000'000'000);
        load(logIn()->basedata_version);
        player().locks.clear();
    }

    GameServer::Player& player() { return *game.players.begin()->second; }
    // Holds for the requests that follow; 0 means that no refusal is expected.
    int refusal(int code) { return expectedCode = code; }

    // On the cell of the gate dungeon's third floor that has this bit.
    std::shared_ptr<BattleEntryResponse> meet(int64_t bit) {
        namespace Gate = GameServer::Gate;
        player().pendingTutorials.erase(Server::Define::Tutorial::DUNGEON_START);
        player().state<Gate::Progress>().reached = 3;
        auto& run = player().state<Gate::Run>();
        // A run is begun only when there is none, so a second meet within a test moves to another
        // cell of the same run and keeps its state, such as wounded devils.
        if (run.end == 0) Gate::beginRun(player(), 3, 1, 2);
        // The floor must have a cell with this bit: if none has, the position found is one past
        // the last cell.
        run.pos = int(std::ranges::find_if(run.words, [bit](int64_t word) { return word & bit; }) - run.words.begin());
        return ask<GateDungeonBattleEntryRequest>(run.pos, 1, 2);
    }

    // The computer fights the battle, and talks to whoever wants to.
    Scenes::Battle::Model::BattleResult fight(const Argument& argument) {
        GameManager battle(argument);
        // Both generators are seeded, so that a test can rely on who wins.
        battle.random.srand(1);
        battle.chance.seed(1);
        Scenes::Battle::Show show;
        Scenes::Battle::Connect connect;
        Scenes::Battle::ComputerPlayer computer;
        Scenes::Battle::Control control(battle, show, connect, computer);
        control.isAuto = control.isAutoTalk = true;
        bool isOver = false;
        control.onResult = [&] { isOver = true; };
        // Returning to the title would never set isOver, so it is made a failure, which also ends
        // the waiting below.
        control.onReturnTitle = [&] { ADD_FAILURE() << "back to the title from " << control.nameOf(control.state()); };
        control.start();
        await([&] {
            // Steps the battle ten times between looks at the condition, so that requests it has
            // sent can be answered in between.
            for (int i = 0; i < 10 && !isOver; ++i) control.step();
            return isOver || HasFailure();
        });
        return battle.model.Result;
    }
};

TEST_F(BattleServer, LeadsThroughAQuest) {
    const auto entry = ask<BattleEntryRequest>(1, 1, 2, 10);
    ASSERT_TRUE(entry && entry->helper);
    EXPECT_EQ(entry->wave_max, 3);
    GameManager battle({.response = entry});
    EXPECT_EQ(battle.model.PlayerGroups().size(), 2u);
    EXPECT_EQ(battle.model.PlayerGroup().Length(), 4) << "three and the helper";

    // Items that were used are gone, and a friend comes.
    const Array<int64_t> none;
    // The report says that two of item 1 were used; one is left of three.
    auto next = ask<BattleNextRequest>(1, 1, none, none, "[]", R"([{"id": 1,"num": 2}])", "[]");
    ASSERT_TRUE(next);
    EXPECT_EQ(next->item[0]->num, 1);
    EXPECT_TRUE(battle.model.setNextBattle(next));
    EXPECT_TRUE(battle.model.getCurrentReceivedAssist());
    EXPECT_TRUE(battle.model.enableSendAssist());
    const auto offer = battle.model.getAvailableSkillsForAssist().front();
    EXPECT_EQ(ask<BattleAssistSelectRequest>(offer.unit->Uniq(), offer.skill->id)->assist_fame, 5);
    EXPECT_EQ(ask<BattleAssistSendRequest>(1, offer.unit->Uniq(), offer.skill->id)->prizes.size(), 1u);
    EXPECT_EQ(ask<BattleAssistThankRequest>(1, 1)->fame, 1);
    // Thanking the same friend a second time is answered, but brings no more fame.
    EXPECT_EQ(ask<BattleAssistThankRequest>(1, 1)->fame, 0) << "once";
    EXPECT_EQ(ask<BattleAssistAddRequest>()->assist_queue.size(), 5u);

    // The entry promised three waves, so the reply to wave 2 brings the last one, with the boss.
    next = ask<BattleNextRequest>(1, 2, none, none, "[]", "", "[]");
    EXPECT_TRUE(battle.model.setNextBattle(next));
    EXPECT_TRUE(battle.model.EnemyGroup().FindBoss());
    const auto expBefore = player().devils[4]->exp;
    const auto result = ask<BattleResultRequest>(1, 1, none, "[]", "", "[]", 1, 8, 1, 300);
    ASSERT_TRUE(result && result->is_first);
    EXPECT_EQ(result->reward->dvl_lv.size(), 7u);
    EXPECT_EQ(result->reward->dvl_lv[0]->exp_new - result->reward->dvl_lv[0]->exp_pre, 120);
    EXPECT_EQ(player().cp, 210);
    EXPECT_EQ(result->reward->usr->mc, 1360);
    EXPECT_EQ(player().items[1], 3) << "one left, one for the assist, and one dropped";
    EXPECT_EQ(player().fame, 10 + 5 + 1);
    EXPECT_EQ(result->reward->usr->lv, 2);
    // Of 30 points the quest took 3, and the new level adds 2, which leaves 29; the gauge is not
    // refilled.
    EXPECT_EQ(result->reward->usr->ap, 30 - 3 + 2) << "a new level adds what the gauge has gained";
    EXPECT_EQ(player().devils[4]->exp, expBefore + 120);
    refusal(Server::Define::ResCode::BATTLE_ERROR);
    // The first result closed the fight, so sending the same one again must not pay the reward
    // twice.
    EXPECT_FALSE(ask<BattleResultRequest>(1, 1, none, "[]", "", "[]", 1, 8, 1, 300)) << "it is over";
}

TEST_F(BattleServer, KnowsABossByWhatWasAnalysedOfItsKind) {
    // The boss has an id of its own but shares what is known of the ogre, in both directions: an
    // analysis of 132 shows on the boss, and an analysis reported for the boss is stored under
    // 132.
    constexpr int quest = 10104, ogre = 132;
    // The quests before this one have to be cleared for it to be entered.
    player().clearedQuests = {10101, 10102, 10103};
    ASSERT_TRUE(ask<BattleEntryRequest>(quest, 1, 2, 0));
    const Array<int64_t> none;
    const auto next = [&](int wave, const std::string& analysed) {
        return ask<BattleNextRequest>(quest, wave, none, none, analysed, "", "[]")->enemies[1];
    };
    next(1, R"([{"id": 132,"attr": 4}])");
    const auto boss = next(2, "[]");
    ASSERT_NE(boss->id, ogre);
    EXPECT_EQ(boss->anlz, 4);
    ask<BattleResultRequest>(quest, 1, none, R"([{"id": )" + std::to_string(boss->id) + R"(,"attr": 6}])", "", "[]", 1,
                             8, 1, 300);
    EXPECT_EQ(GameServer::analysedOf(player(), ogre), 6);
}

// This newcomer has no luck: what waits for an occasion never gets one.
TEST_F(BattleServer, TeachesOneThingAFight) {
    player().clearedQuests = {10201};
    // Quests in the order they are played, with the lessons expected in each. Lesson 403 comes in
    // 10102 and again in 10301 and 10302, because a lesson that waits for an occasion stays
    // pending until it gets one. The order within a list matters too.
    const std::pair<int, std::vector<int>> fights[] = {{10101, {405, 408}},
                                                       {10102, {403}},
                                                       {10103, {404}},
                                                       {10104, {411}},
                                                       {10202, {407}},
                                                       {10203, {413}},
                                                       {10204, {}},
                                                       {10301, {900, 901, 902, 905, 403}},
                                                       {10302, {403, 900, 901, 902, 905}}};
    const auto taughtIn = [&](int quest) {
        // Refilled before each entry, as a quest costs points and this test enters many without
        // finishing them.
        player().ap.points = 99;
        const auto entry = ask<BattleEntryRequest>(quest, 1, 2, 0);
        std::vector<int> taught;
        for (const auto& lesson : entry->igts) taught.push_back(lesson.id);
        return taught;
    };
    for (const auto& [quest, lessons] : fights) {
        const auto taught = taughtIn(quest);
        EXPECT_EQ(taught, lessons) << quest;
        // Stands in for the client reporting a lesson as seen. Those that wait for an occasion are
        // left pending, so they turn up again in later fights.
        for (const int lesson : taught)
            if (!GameServer::waitsForOccasion(lesson)) player().pendingTutorials.erase(lesson);
        player().clearedQuests.insert(quest);
    }
    player().pendingTutorials = {403, 413, 900};  // in an older save
    // The test erases nothing between these two entries. The first gives the two lessons that wait
    // for an occasion, and the second gives 413 alone.
    EXPECT_EQ(taughtIn(10301), (std::vector{900, 403}));
    EXPECT_EQ(taughtIn(10302), std::vector{413});
}

TEST_F(BattleServer, NamesAllThatRaisesTheExperienceAndNoSummonerWhoGetsNone) {
    const auto finish = [this](int outcome) {
        ask<BattleEntryRequest>(2, 1, 0, 0);
        // Set between the entry and the result, since the entry creates the fight that holds it
        // and the result reads it.
        player().state<GameServer::Fight>().encounter.expPercent = 150;  // an event
        return ask<BattleResultRequest>(2, outcome, Array<int64_t>(), "[]", "", "[]", 1, 8, 1, 300);
    };
    // Ends just after the present moment, and the clock stands still, so the boost is still
    // running when the results come.
    player().boosts[Server::Define::Game::ITEM_EFFECT_EXP_BOOST] = game.clock.now() + 1;
    // Takes the summoner to the highest level, where experience has no more effect; it must then
    // be missing from smn_lv below.
    GameServer::gainExp(player(), *player().summoners[0], INT_MAX / 2);
    EXPECT_EQ(finish(Server::Define::Game::BATTLE_RESULT_LOSE)->bonus_exp, 0);
    const auto result = finish(Server::Define::Game::BATTLE_RESULT_WIN);
    EXPECT_EQ(result->bonus_exp, 200);
    EXPECT_EQ(result->reward->dbl_exp_plus, 3 * 5000);
    EXPECT_TRUE(result->reward->smn_lv.empty());
}

TEST_F(BattleServer, LetsDevilsJoinForWhatTheyAskFor) {
    const Array<int64_t> none;
    int64_t target = 0;
    // Choice 0 without a contract enters a new battle and remembers who is talking. Other choices,
    // and the contract, go on with that same talk, so the order of the calls below matters.
    const auto talk = [&](int select, bool isContract = false) {
        if (select == 0 && !isContract) target = ask<BattleEntryRequest>(1, 1, 2, 0)->talk->talk_tgt;
        return ask<BattleTalkRequest>(target, select, 1, int(isContract));
    };
    ASSERT_EQ(talk(0)->talk_list[1]->select_list.size(), 2u);
    EXPECT_EQ(talk(1)->current_item_num, 3);
    EXPECT_EQ(talk(3)->result, int(TalkResult::Success));
    // The player had eight devils, so the new one is the ninth, at index 8.
    ASSERT_EQ(player().devils.size(), 9u);
    EXPECT_EQ(player().devils[8]->id, 102);
    EXPECT_EQ(ask<BattleNextRequest>(1, 1, none, none, "[]", "", "[]")->item[0]->num, 2) << "it has kept its present";

    talk(0);
    // The item vanishes after the devil has asked for it, so the promise cannot be kept and the
    // talk ends without a new devil.
    player().items.erase(1);
    talk(1);
    EXPECT_EQ(talk(3)->result, int(TalkResult::End)) << "for nothing";

    talk(0);
    const auto anger = talk(2)->damage;
    ASSERT_EQ(anger.size(), 2u) << "for either party, whichever fights";
    EXPECT_EQ(anger[1]->devil_uniq, player().parties[1]->devils[0]);

    talk(0);
    EXPECT_EQ(talk(0, true)->result, int(TalkResult::ContractSuccess));
    EXPECT_EQ(player().items[8100], 1);
    EXPECT_EQ(player().devils.size(), 10u);

    // Two devils have joined by now, but each talk began a battle of its own, so only the one from
    // the latest battle is listed. It is listed even though the battle was lost.
    const auto lost = ask<BattleResultRequest>(1, 0, none, "[]", "", "[]", 0, 0, 1, 0);
    ASSERT_EQ(lost->reward->item.size(), 1u) << "of the last battle";
    EXPECT_EQ(lost->reward->item[0]->type, Server::Define::Game::PRIZE_TYPE_DEVIL);
    EXPECT_EQ(lost->reward->item_tag[0]->id, Result::SCItemTag::TalkDevil);

    talk(0);
    // Choice 3 answers a request, which only choice 1 brings about; straight after the opening it
    // is refused.
    refusal(Server::Define::ResCode::BATTLE_TALK_CHOICE_NOT_SELECTED);
    EXPECT_FALSE(talk(3)) << "nobody has asked";
    // Ten devils are owned by now, so room for ten is full. The entry still succeeds and it is the
    // talk that is refused.
    player().devilRoom = 10;
    refusal(Server::Define::ResCode::BATTLE_TALK_DEVIL_FULL);
    EXPECT_FALSE(talk(0));
}

TEST_F(BattleServer, SendsThePartiesThatThePlayerHasChosen) {
    const auto entry = ask<BattleEntryRequest>(1, 2, 1, 0);
    ASSERT_EQ(entry->parties.size(), 2u);
    EXPECT_EQ(entry->parties[0]->summoner->id, 1);
    // A second party of 0 means that only one goes.
    EXPECT_EQ(ask<BattleEntryRequest>(1, 2, 0, 0)->parties.size(), 1u);

    // Who fights learns from it.
    const Array<int64_t> none;
    // Reads the devil's state from a new entry into another quest, so each call also replaces the
    // current fight. It must not be called between an entry and its result.
    const auto devil = [&] { return ask<BattleEntryRequest>(2, 2, 0, 0)->parties[0]->devils[0]; };
    const auto before = devil();
    // Three whole quests, each with both further waves, so that the experience is enough for a
    // level.
    for (int i = 0; i < 3; ++i) {
        ask<BattleEntryRequest>(1, 2, 0, 0);
        for (const int wave : {1, 2}) ask<BattleNextRequest>(1, wave, none, none, "[]", "", "[]");
        ask<BattleResultRequest>(1, 1, none, "[]", "", "[]", 1, 8, 1, 300);
    }
    EXPECT_GT(devil()->lv, before->lv);
    EXPECT_GT(devil()->hpmx, before->hpmx);
    refusal(Server::Define::ResCode::BATTLE_START_ERROR);
    // There is no party 3 to send.
    EXPECT_FALSE(ask<BattleEntryRequest>(1, 3, 0, 0));
}

TEST_F(BattleServer, RewardsNewLevels) {
    const Array<int64_t> none;
    player().level = 9;
    // One point short of level 10, so any experience from the quest crosses the line.
    player().exp = GameServer::playerLevels()[10] - 1;
    const int tickets = player().items[9100];
    ask<BattleEntryRequest>(1, 1, 0, 0);
    for (const int wave : {1, 2}) ask<BattleNextRequest>(1, wave, none, none, "[]", "", "[]");
    const auto reward = ask<BattleResultRequest>(1, 1, none, "[]", "", "[]", 1, 8, 1, 300)->reward;
    ASSERT_EQ(reward->level_reward.size(), 1u);
    EXPECT_EQ(reward->level_reward[0]->lv, 10);
    EXPECT_EQ(player().items[9100], tickets + 1);
    EXPECT_EQ(reward->fusion_grade, 48);
}

TEST_F(BattleServer, TellsStories) {
    const Array<int64_t> none;
    const auto lastWave = [&] {
        ask<BattleEntryRequest>(1, 1, 0, 0);
        ask<BattleNextRequest>(1, 1, none, none, "[]", "", "[]");
        return ask<BattleNextRequest>(1, 2, none, none, "[]", "", "[]");
    };
    const auto wave = lastWave();
    EXPECT_FALSE(wave->is_read_before);
    EXPECT_GT(ask<Drama::DramaRequest>(0, wave->drama_before)->commands.size(), 0u);
    // The story was fetched but its end was not reported, so it counts as unread. Only
    // DramaEndRequest marks it, and the story after the battle is tracked separately.
    EXPECT_FALSE(lastWave()->is_read_before) << "it may have been cut off";
    ask<Drama::DramaEndRequest>(wave->drama_before, Array<int>(), Array<int>(), Array<int>());
    EXPECT_TRUE(lastWave()->is_read_before);
    EXPECT_FALSE(lastWave()->is_read_after);
    refusal(Server::Define::ResCode::DATA_NOT_EXIST);
    // A name that leads out of the stories' own folder is answered as if there were no such story.
    EXPECT_FALSE(ask<Drama::DramaRequest>(0, std::string("../master/data1")));
}

TEST_F(BattleServer, TakesTheMoneyForAContinueOnce) {
    ASSERT_TRUE(ask<BattleEntryRequest>(2, 1, 2, 0)->is_continue);
    // The server's reply is lost twice, so the client sends the request three times. A continue
    // costs 50 and the player has 200: 150 left means one payment, where three would have left 50.
    server.expect({.url = "BattleContinue.do", .times = 2, .drop = true});
    EXPECT_EQ(ask<BattleContinueRequest>(0)->cp_num, 150);
    EXPECT_EQ(dialogs.size(), 2u) << "the reply was lost twice";
    // Each of these is a new continue rather than a repeat, so each is paid for, down to nothing.
    for (const int left : {100, 50, 0}) EXPECT_EQ(ask<BattleContinueRequest>(0)->cp_num, left);
    refusal(ZORNFW::Common::Server::ResCode::CP_LESS);
    EXPECT_FALSE(ask<BattleContinueRequest>(0));
    EXPECT_EQ(player().cp, 0);
}

TEST_F(BattleServer, KeepsAPaidRevivalWhenTheClientIsClosed) {
    const int cp = player().cp, potions = player().items[1];
    ask<BattleEntryRequest>(2, 1, 2, 0);
    ask<BattleContinueRequest>(0);
    // Reports two potions as used while the battle is still open, so that the login has items as
    // well as money to give back.
    GameServer::takeReport(player(), R"([{"id": 1,"num": 2}])", "");
    // Makes sure that the money was really taken, as otherwise the comparison after the login
    // would prove nothing.
    EXPECT_LT(player().cp, cp);
    logIn();
    EXPECT_EQ(player().cp, cp);
    EXPECT_EQ(player().items[1], potions);

    meet(Flag::Battle);
    ask<BattleContinueRequest>(0);
    EXPECT_LT(player().cp, cp);
    logIn();
    EXPECT_EQ(player().cp, cp) << "the fight in the gate dungeon waits";
}

// Who is asked to pay can, and nobody else.
TEST_F(BattleServer, SellsAContinueWhereTheClientOffersOne) {
    // Compares the client's own answer with the server's for the same battle. The argument is
    // built by entering that battle, so it is the server's current one when the continue is asked
    // for. Where none is offered, the server must refuse it.
    const auto isSold = [&](const Argument& argument) {
        const bool isOffered = GameManager(argument).model.EnableContinue();
        refusal(isOffered ? 0 : Server::Define::ResCode::BATTLE_ERROR);
        EXPECT_EQ(ask<BattleContinueRequest>(0) != nullptr, isOffered);
        return isOffered;
    };
    const auto soul = std::make_shared<Dungeon::SCSocialBattleInfo>(nullptr, 109);
    EXPECT_TRUE(isSold({.response = ask<BattleEntryRequest>(2, 1, 2, 0)}));
    EXPECT_FALSE(isSold({.response = ask<BattleEntryRequest>(3, 1, 2, 0)})) << "a secret one";
    EXPECT_TRUE(isSold({.type = Argument::Dungeon, .response = meet(Flag::Battle)}));
    EXPECT_FALSE(isSold({.type = Argument::Dungeon, .response = meet(Flag::SocialBattle), .socBattleInfo = soul}));
    EXPECT_FALSE(isSold(
        {.type = Argument::Dungeon, .response = meet(Flag::RaidBoss), .dungeonBattleType = Argument::GateKeeper}));
}

TEST_F(BattleServer, NamesEveryFriendWhoHasHelped) {
    const Array<int64_t> none;
    ask<BattleEntryRequest>(1, 1, 2, 0);
    // Friend 2 helps in the first wave and friend 1 is named only with the result. The reward
    // lists both, in the order in which they helped.
    ask<BattleNextRequest>(1, 1, none, Array<int64_t>{2}, "[]", "", "[]");
    ask<BattleNextRequest>(1, 2, none, none, "[]", "", "[]");
    const auto reward = ask<BattleResultRequest>(1, 1, Array<int64_t>{1}, "[]", "", "[]", 1, 8, 1, 300)->reward;
    ASSERT_EQ(reward->assist.size(), 2u);
    EXPECT_EQ(reward->assist[0]->user->usr_id, 2);
    EXPECT_EQ(reward->assist[1]->user->usr_id, 1);

    meet(Flag::Battle);
    // Friend 2 belonged to the earlier battle and must not be carried over into this one.
    EXPECT_EQ(ask<GateDungeonBattleResultRequest>(1, 1, Array<int64_t>{1}, "[]", "", "[]", "[]", int64_t(0), 1, 90)
                  ->reward->assist.size(),
              1u);
}

TEST_F(BattleServer, ServesWholeBattles) {
    // With fixed seeds the outcomes of the first two quests are known. For the others it is enough
    // that they come to an end without a failure.
    EXPECT_EQ(fight({.response = ask<BattleEntryRequest>(1, 1, 2, 10), .id = 1}), Scenes::Battle::Model::WIN);
    EXPECT_EQ(fight({.response = ask<BattleEntryRequest>(2, 1, 2, 10), .id = 2}), Scenes::Battle::Model::LOSE);
    fight({.response = ask<BattleEntryRequest>(3, 1, 2, 10), .id = 3, .isSecretDungeon = true});
    fight({.type = Argument::Dungeon, .response = meet(Flag::Battle), .id = 1});
    fight({.type = Argument::Dungeon,
           .response = meet(Flag::RaidBoss),
           .id = 2,
           .dungeonBattleType = Argument::GateKeeper});
    fight({.type = Argument::Pvp, .response = ask<PvpBattleEntryRequest>(7, 1, 0, 0, int64_t(0)), .id = 7});
    // Proves that the fights really went through talks, further waves, stories and the
    // gatekeeper's support, rather than ending before them.
    for (const char* message : {"BattleTalk.do", "BattleNext.do", "Drama.do", "GateKeeperSupportDamage.do"})
        EXPECT_GT(server.count(message), 0) << message;
}

TEST_F(BattleServer, HasABattleOfEveryKind) {
    const Array<int64_t> none;
    const auto secret = ask<BattleEntryRequest>(3, 1, 2, 0);
    EXPECT_TRUE(GameManager({.response = secret}).model.IsSecretDungeon());
    EXPECT_TRUE(ask<BattleResultRequest>(3, 0, none, "[]", "", "[]", 0, 0, 1, 0));

    const auto cell = meet(Flag::Battle);
    const int64_t unit = cell->parties[0]->devils[0]->uniq;
    // The client reports that the first devil is left with 7 hit points. The next cell belongs to
    // the same run, so the devil must enter that fight with 7.
    const auto left = ask<GateDungeonBattleResultRequest>(
        1, 1, none, "[]", "", "[]", R"([{"uniq": )" + std::to_string(unit) + R"(,"hp": 7}])", int64_t(0), 1, 90);
    EXPECT_EQ(left->ctx->devils[0]->hp, 7);
    EXPECT_EQ(meet(Flag::SocialBattle)->parties[0]->devils[0]->hp, 7) << "nobody has healed it";

    // What others do to the gatekeeper stays, as what this player does.
    const int whole = meet(Flag::RaidBoss)->enemies[0]->hp;
    const auto support = ask<GateKeeperSupportDamageRequest>();
    EXPECT_EQ(support->users.size(), 2u);
    // Ends the fight without killing the gatekeeper and reports 1000 damage. When met again it
    // lacks those 1000 and the damage done by others, but totalGkDamage counts only the player's
    // own.
    ask<GateDungeonBattleResultRequest>(2, 3, none, "[]", "", "[]", "[]", int64_t(1000), 1, 90);
    const auto again = meet(Flag::RaidBoss);
    EXPECT_EQ(again->enemies[0]->hp, whole - 1000 - support->damage);
    EXPECT_EQ(again->totalGkDamage, 1000);

    const auto rival = ask<PvpBattleEntryRequest>(7, 1, 0, 0, int64_t(0));
    EXPECT_EQ(rival->enemy_user->usr_id, 7);
    const auto pvp = ask<PvpBattleResultRequest>(7, 1, "[]", "", "[]", 1, 90)->pvp;
    EXPECT_GT(pvp->ranking_point_after, pvp->ranking_point_before);
    // Here the opponent has the id 0, unlike an unknown one such as 99 below, which is refused.
    EXPECT_EQ(ask<PvpBattleEntryRequest>(0, 1, 0, 1, int64_t(0))->enemy_user->usr_id, 0);
    EXPECT_EQ(GameServer::usr(player())->pp, 3);
    refusal(Server::Define::ResCode::PVP_NO_OPPONENT);
    EXPECT_FALSE(ask<PvpBattleEntryRequest>(99, 1, 0, 0, int64_t(0)));
}

}  // namespace

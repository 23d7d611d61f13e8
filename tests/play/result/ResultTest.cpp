/*
 * Follows a battle's result from the server's reply to the way out of the result screen. The
 * battles aren't fought: the fixture requests a real entry, sets the outcome by hand and opens the
 * screen, which then asks the server for the result. Tests shape that reply through the quest, the
 * player's account, amend or an expected failure. Then they turn the pages and compare what the
 * client shows and holds with the server's records.
 */
#include "engine/canvas/Image.h"
#include "game/features/devillist/DevilBox.h"
#include "game/features/drama/ViewOnDrama.h"
#include "game/http/define/Game.h"
#include "game/http/define/LockMenu.h"
#include "game/http/define/ResCode.h"
#include "game/http/define/Tutorial.h"
#include "game/scenes/Result/gains.h"
#include "server/devils.h"
#include "server/dungeons.h"
#include "server/people.h"
#include "server/prizes.h"
#include "server/stamina.h"
#include "server/tutorials.h"
#include "tests/play/lessons.h"
#include "tests/play/result/ResultJourney.h"

namespace tests {
namespace {

using namespace Ashgrove;
using namespace Http::Battle;
namespace Define = Ashgrove::Server::Define;

// Tests change quest and amend before the battle. The hooks on the server read both through this
// when they are called, so changes made after the constructor still count.
class ResultTest : public ResultJourney {
protected:
    static constexpr int questId = 77;

    ResultTest() {
        // Leaves chance out of it, so that the expected gains can be exact.
        game.luck = 0;
        // A copy under an id of its own, so changes to it don't touch quest 1. One wave is enough
        // for a battle that nobody fights.
        quest = *GameServer::findQuest(*own, 1);
        quest.id = questId;
        quest.waves.resize(1);
        auto& quests = game.part<GameServer::Quests>();
        quests.sources.push_back([this](auto&, int id) { return GameServer::findEncounter({quest}, id); });
        quests.onEnded.push_back([this](auto&, const auto&, const auto&, auto& reply) { amend(reply); });
    }

    void winQuest(const std::function<void(Battle&)>& fight = {}) {
        // A test that has begun on some screen keeps it, along with the state it noted there.
        if (!phone) begin("Home");
        win(BattleEntryRequest::Create(questId, 1, 2, 0),
            {.id = questId, .areaName = language == "zh" ? "燈影站前" : "灯影駅前", .use_ap = quest.ap}, fight);
    }
    void awaitLeaving() {
        EXPECT_TRUE(player().waitUntil([&] { return phone->scene() != "Result"; })) << player().screen();
    }
    void close() {
        player().tap(text("common_close"));
        // Several dialogs in a row have the same label on their button. The pause lets this one go
        // before the next tap looks for it.
        player().wait(0.4f);
    }
    void fightGatekeeper(int64_t damage) {
        namespace Gate = GameServer::Gate;
        Gate::beginRun(*own, 3, 1, 2);
        Gate::Run& run = Gate::runOf(*own);
        // Walks along the floor to the place that has the gatekeeper. It relies on there being
        // one, since nothing else ends the loop.
        for (run.pos = 0; !run.has(Game::Dungeon::MapUnitFlag::RaidBoss);) ++run.pos;
        if (!phone) begin("Menu");
        win(GateDungeonBattleEntryRequest::Create(run.pos, 1, 2),
            {.type = Argument::Dungeon,
             .id = run.pos,
             .main = 1,
             .sub = 2,
             .dungeonFloor = 3,
             .dungeonBattleType = Argument::GateKeeper},
            [damage](Battle& battle) {
                // The battle is set to won before this is called, so it has to be overwritten
                // here. The damage counts although the fight is lost.
                battle.model.Result = Scenes::Battle::Model::LOSE;
                battle.model.GateKeeperDamage = damage;
            });
    }

    GameServer::Encounter quest;
    std::function<void(BattleResultResponse&)> amend = [](auto&) {};
};

TEST_F(ResultTest, CostsAndRewardsOnceAlsoWhenEntryAndResultAreSentAgain) {
    quest.drops.push_back({{Define::Game::PRIZE_TYPE_DEVIL, 125, 1}});
    // Lifts the first devil of the party to its top level, for which the second page has a text
    // instead of a number.
    GameServer::gainExp(*GameServer::findDevil(*own, own->parties[0]->devils[0]), 1'000'000);
    begin("Home");
    // Taken after begin() and before the entry, so the differences below belong to this one
    // battle.
    const int macca = own->macca, exp = own->exp, cp = own->cp, ap = GameServer::usr(*own)->ap;
    // The server does its work and only the answer is lost. When the client asks again, a second
    // charge or reward would show in the sums below.
    server.expect({.url = "BattleEntry.do", .drop = true});
    server.expect({.url = "BattleResult.do", .drop = true});
    winQuest();
    for (int lost = 0; lost < 2; ++lost) {
        player().tap(text("common_close"));
        // Waits for the first dialog to vanish; otherwise the second round could tap the same one
        // and the other loss would stay unanswered.
        player().waitUntil([&] { return !player().sees(text("common_close")); });
    }
    reach("Result");
    player().wait(1.5f);
    picture("result_summoners");
    player().tap("btnNext");
    player().wait(1.5f);
    player().find(text("battle_result_top"));
    picture("result_devils");
    player().tap("btnNext");
    player().tap(text("common_close"));
    picture("result_items");
    EXPECT_FALSE(player().sees("btnAgain"));
    player().tap("btnNext");
    awaitLeaving();

    // Counted twice, this would be ap - 2 * quest.ap; the rewards below would be off in the same
    // way.
    EXPECT_EQ(GameServer::usr(*own)->ap, ap - quest.ap);
    EXPECT_EQ(own->macca, macca + quest.macca);
    EXPECT_EQ(own->exp, exp + quest.exp);
    EXPECT_EQ(own->cp, cp + quest.first_prize->num);
    // The client has its own count, which must agree with the server's without a new login.
    EXPECT_EQ(Game::PlayerInfo::Model::Macca(), own->macca);
    EXPECT_EQ(Game::devilBox().DevilNum(), int(own->devils.size()));
}

TEST_F(ResultTest, WhatFollowsComesInItsOrderAndNextWaitsForIt) {
    language = "zh";
    size = {720, 1560};
    // Enough to reach level 21 but not 22, which the prizes further down depend on.
    quest.exp = 600;
    quest.drops.resize(9, quest.drops.front());
    amend = [](BattleResultResponse& reply) {
        reply.bonus_exp = reply.bonus_gold = reply.bonus_player_exp = 50;
        reply.mission_prize = std::make_shared<Http::Prize::SCPrize>(GameServer::macca(777));
        reply.is_secret_open = true;
        reply.secret_name = "黃金之路";
        reply.secret_devil_id = 105;
        // The prize is 100 times the level: 2100 for 21 and 2200 for 22. The reply has both, and
        // only the first may be shown.
        for (const int level : {21, 22})
            reply.reward->level_reward.entries().push_back(std::make_shared<Http::Offer::SCLevelReward>(
                level, std::make_shared<Http::Prize::SCPrize>(GameServer::macca(100 * level))));
        reply.reward->item_tag = {std::make_shared<Http::Result::SCItemTag>(1, 1, "對話")};
    };
    // No place is left in the devil room, which brings up the notice about it later on.
    own->devilRoom = int(own->devils.size());
    winQuest();
    reach("Result");
    player().find("btnNextWall");
    picture("result_level_up");
    player().tap("btnNextWall");
    player().find("2100");
    close();
    player().wait(1.2f);
    EXPECT_FALSE(player().sees("2200")) << "that level isn't reached yet";
    EXPECT_EQ(Game::PlayerInfo::Model::AP(), GameServer::usr(*own)->ap);
    picture("result_summoners");
    player().tap("btnNext");
    player().wait(1.5f);
    picture("result_devils");

    // Held for four seconds while dialogs are due. If next didn't wait for them, the screen would
    // be gone and the following steps would make no sense, hence the assertion.
    player().hold("btnNext", 4);
    ASSERT_EQ(phone->scene(), "Result");
    // From here the order is fixed: first prize, mission prize, full devil room, secret dungeon.
    // Each has to be closed before the next one appears.
    picture("result_first_prize");
    close();
    player().find("777");
    close();
    player().find(text("quest_devil_full"));
    close();
    player().find("黃金之路");
    picture("result_secret");
    player().tap("secret_dungeon/touchArea");
    picture("result_items");
    player().tap("btnNext");
    reach("Map.Panel");  // for want of a way back
}

TEST_F(ResultTest, DevilsCountAlsoForAPlayerWhoReadsNothing) {
    quest.first_prize =
        std::make_shared<Http::Prize::SCPrize>(Http::Prize::SCPrize{Define::Game::PRIZE_TYPE_DEVIL, 125, 1, {}});
    // Without drops the devil can come only from the first prize, which is due as this quest
    // hasn't been cleared.
    quest.drops = {};
    winQuest();
    reach("Result");
    // Goes back at once, before any page has counted up or any prize was shown.
    player().back();
    awaitLeaving();
    EXPECT_EQ(Game::devilBox().DevilNum(), int(own->devils.size()));
}

TEST_F(ResultTest, MarkedStonesAreSoldOnTheWayOut) {
    // A cleared quest has no first prize, so no dialog for it gets in the way of the pages.
    own->clearedQuests.insert(questId);
    // Leaves one drop, the stone, so there is only one icon that the tap can mean.
    quest.drops = {quest.drops.back()};
    const size_t stones = own->stones.size();
    winQuest();
    reach("Result");
    turnPages();
    player().tap("result_drop/icon");
    player().tap("tglSell");
    player().back();
    player().find(text("battle_result_item_will_sell"));
    picture("result_sale");

    // The first attempt to sell is refused. The stone has to stay, and so does the screen, so that
    // next can be pressed once more.
    server.expect({.url = "MagatamaSell.do", .refusal = GameServer::Refusal{Define::ResCode::DATA_NOT_EXIST, "no"}});
    player().tap("btnNext");
    close();
    EXPECT_EQ(own->stones.size(), stones + 1);
    player().tap("btnNext");
    awaitLeaving();
    // Back to the number before the battle: what was won has been sold, and nothing else.
    EXPECT_EQ(own->stones.size(), stones);
    EXPECT_EQ(Game::PlayerInfo::Model::Macca(), own->macca);
}

TEST_F(ResultTest, AStoneIsSoldOnlyWhenThereIsNoRoomForIt) {
    own->clearedQuests.insert(questId);
    quest.drops = {quest.drops.back()};
    // Room for exactly one more: the first round fills it, and the second finds it full.
    own->stoneRoom = int(own->stones.size()) + 1;
    const size_t presents = own->presents.size();
    for (const bool isKept : {true, false}) {
        const int macca = own->macca;
        begin("Home");
        winQuest();
        reach("Result");
        turnPages();
        player().wait(3);
        picture(isKept ? "result_kept" : "result_sold");
        EXPECT_EQ(player().sees(text("battle_result_item_sold")), !isKept);
        EXPECT_EQ(player().sees(text("quest_magatama_full")), !isKept);
        // More than the quest's own macca means that the price of the stone was added.
        EXPECT_EQ(own->macca > macca + quest.macca, !isKept);
        EXPECT_EQ(Game::PlayerInfo::Model::Macca(), own->macca);
        // Holds in both rounds: the room is full after the first and stays so after the second,
        // and the surplus stone doesn't turn up among the presents.
        EXPECT_EQ(std::pair(int(own->stones.size()), own->presents.size()), std::pair(own->stoneRoom, presents));
    }
}

TEST_F(ResultTest, ALessonThatIsBrokenOffDoesNothingMoreAndComesAgain) {
    using namespace Define::Tutorial;
    own->friends.clear();
    amend = [this](BattleResultResponse& reply) {
        // A reply that already brings a lesson is left alone; otherwise it gets a helper to
        // befriend and the lesson about that.
        if (reply.igt) return;
        reply.reward->assist.entries().push_back(GameServer::helperInResult(*own, *GameServer::findPlayer(*own, 1)));
        reply.igt = GameServer::igt(*own, {INGAME_FRIEND_OFFER});
    };
    // partsBefore is how many parts of the drama are told before the refusal. With 2, the third
    // request for a part fails; with 4, it is the message that ends the lesson.
    const struct {
        int lesson, partsBefore;
        const char* refused = "Drama.do";
    } cases[] = {{INGAME_BATTLE_RESULT, 1},
                 {INGAME_BATTLE_RESULT, 2},
                 {INGAME_BATTLE_RESULT, 4, "IngameTutorialEnd.do"},
                 {INGAME_FRIEND_OFFER, 0}};
    for (const auto& [lesson, partsBefore, refused] : cases) {
        SCOPED_TRACE(std::to_string(lesson) + " after part " + std::to_string(partsBefore));
        own->pendingTutorials = {lesson};
        const bool isFirst = lesson == INGAME_BATTLE_RESULT;  // which begins on the first page
        // The lesson on the result needs an uncleared quest, the one on friends a cleared one. Set
        // anew each time, as winning the quest in one case would change the next.
        isFirst ? void(own->clearedQuests.erase(questId)) : void(own->clearedQuests.insert(questId));
        begin("Home");
        player().frame = 0.1f;
        // The server counts on through all the cases, so each one measures from here.
        const int told = server.count("Drama.do");
        // Asked again and again while the lesson is followed. Each call withdraws the old refusal
        // and sets it only if exactly that many parts have been told, so an earlier request isn't
        // hit.
        const auto isRefused = [&] {
            server.forgetTroubles();
            if (server.count("Drama.do") - told == partsBefore)
                server.expect({.url = refused, .refusal = GameServer::Refusal{1, "refused"}});
            return player().sees("refused");
        };
        winQuest();
        reach("Result");
        // Called for its effect: a refusal that is due after 0 parts must be in place before the
        // lesson starts.
        isRefused();
        if (!isFirst) turnPages();
        EXPECT_TRUE(player().waitUntil([] { return bool(Game::Drama::ViewOnDrama::GetInstance()); }));
        followUntil(player(), isRefused);
        phone->readResult();
        // A lesson that broke off may not send the offer, and it stays pending so that it comes
        // again.
        EXPECT_EQ(server.count("FriendOffer.do"), 0);
        EXPECT_THAT(own->pendingTutorials, testing::ElementsAre(lesson));
    }
}

TEST_F(ResultTest, AReplyWithoutARewardIsAskedForAgain) {
    // The code says success but the reward is missing. The client has to treat that as a failure,
    // show a dialog and ask again.
    server.expect({.url = "BattleResult.do", .text = R"({"res_code":0})"});
    winQuest();
    close();
    reach("Result");

    // Here the reward exists but is empty, which isn't enough for a gatekeeper's result either.
    server.expect({.url = "GateDungeonBattleResult.do", .text = R"({"res_code":0,"reward":{}})"});
    begin("Menu");
    fightGatekeeper(1);
    close();
    reach("Result");
}

TEST_F(ResultTest, TheGatekeeperCountsBeyond32BitsAndHisTimeCanRunOut) {
    // Above 2147483647, the most that 32 bits with a sign can hold. The screen shows the full
    // number, while the server's sum stops at that limit.
    fightGatekeeper(5'000'000'000);
    reach("Result");
    turnPages();
    player().find("5000000000");
    EXPECT_EQ(game.state<GameServer::Gate::GatekeeperDamage>().sum, INT32_MAX);
    picture("result_gatekeeper");
    player().back();
    // Time for the screen to leave, if back were to take it away; it must still be there.
    player().wait(1);
    EXPECT_EQ(phone->scene(), "Result");

    game.clock.pass(86'400);  // and the next one has come
    begin("Menu");
    server.expect({.url = "GateDungeonBattleResult.do",
                   .refusal = GameServer::Refusal{Define::ResCode::GATE_DUNGEON_GK_BATTLE_TIMEOUT, "late"}});
    // A refusal for lateness can't be cured by asking again, so closing its dialog leads to the
    // map and the run's result is requested once.
    fightGatekeeper(1);
    close();
    reach("Map.Panel");
    EXPECT_EQ(server.count("GateDungeonResult.do"), 1);
}

TEST_F(ResultTest, APlayerAtTheTopHasNothingLeftToGain) {
    // Far more than the levels need, so the player stands at the top before the battle and the
    // quest's exp has nowhere to go.
    GameServer::gainExp(*own, 10'000'000);
    winQuest();
    reach("Result");
    player().wait(1.5f);
    picture("result_top");
    EXPECT_EQ(player().find("userExpNextNum")->get<engine::Text>()->text(), text("battle_result_top"));
    // A full bar, not an empty one, goes with the text in place of the number.
    EXPECT_EQ(player().find("exp_guage")->get<engine::Image>()->fillAmount(), 1);
}

TEST_F(ResultTest, ASummonerWithoutALevelRecordStaysOnTheirLevel) {
    begin("Menu");
    Http::Result::SCReward reward;
    // Would be enough for many levels, but without an entry in smn_lv there are no thresholds to
    // climb by.
    reward.smn_exp_plus = 1'000'000;
    auto gauge = Scenes::Result::gainOf(*own->summoners[0], reward).gauge;
    while (!gauge.IsEnd()) gauge.Proc();
    // Stops one short of the next level instead of rising to one that the server hasn't confirmed.
    EXPECT_EQ(std::pair(gauge.Level(), gauge.Next()), std::pair(own->summoners[0]->level, 1));

    // With one they gain what it says: less than the others, when they reach the top.
    const int id = own->summoners[0]->id;
    // The record goes from 1000 to 1070, so the gauge gains 70, whatever the million in
    // smn_exp_plus says.
    reward.smn_lv = {std::make_shared<Http::Result::SCLevelUp>(id, 50, 1000, 1070, Http::Array<int>{900, 1070})};
    EXPECT_EQ(Scenes::Result::gainOf(*own->summoners[0], reward).gauge.DiffValue(), 70);
}

}  // namespace
}  // namespace tests

#include "game/http/define/ResCode.h"
#include "game/http/define/Tutorial.h"
#include "server/stamina.h"
#include "tests/play/result/ResultJourney.h"

namespace tests {
namespace {

using namespace Ashgrove;
using namespace Http::Battle;

class ResultTest : public ResultJourney {
protected:
    static constexpr int questId = 77;

    ResultTest() {
        game.luck = 0;
        quest = *GameServer::findQuest(*own, 1);
        quest.id = questId;
        quest.waves.resize(1);
        auto& quests = game.part<GameServer::Quests>();
        quests.sources.push_back([this](auto&, int id) { return GameServer::findEncounter({quest}, id); });
        quests.onEnded.push_back([this](auto&, const auto&, const auto&, auto& reply) { amend(reply); });
    }

    void winQuest(const std::function<void(Battle&)>& fight = {}) {
        if (!phone) begin("Home");
        win(BattleEntryRequest::Create(questId, 1, 2, 0), {.id = questId, .areaName = "駅前通り", .use_ap = quest.ap},
            fight);
    }
    void awaitLeaving() {
        EXPECT_TRUE(player().waitUntil([&] { return phone->scene() != "Result"; })) << player().screen();
    }

    GameServer::Encounter quest;
    std::function<void(BattleResultResponse&)> amend = [](auto&) {};
};

TEST_F(ResultTest, CostsAndRewardsOnceAlsoWhenEntryAndResultAreSentAgain) {
    begin("Home");
    const int macca = own->macca, exp = own->exp, cp = own->cp, ap = GameServer::usr(*own)->ap;
    server.expect({.url = "BattleEntry.do", .drop = true});
    server.expect({.url = "BattleResult.do", .drop = true});
    winQuest();
    for (int lost = 0; lost < 2; ++lost) {
        player().tap(text("common_close"));
        player().waitUntil([&] { return !player().sees(text("common_close")); });
    }
    reach("Result");
    player().wait(1.5f);
    picture("result_summoners");
    player().tap("btnNext");
    player().wait(1.5f);
    picture("result_devils");
    player().tap("btnNext");
    player().tap(text("common_close"));
    picture("result_items");
    EXPECT_FALSE(player().sees("btnAgain"));
    player().tap("btnNext");
    awaitLeaving();

    EXPECT_EQ(GameServer::usr(*own)->ap, ap - quest.ap);
    EXPECT_EQ(own->macca, macca + quest.macca);
    EXPECT_EQ(own->exp, exp + quest.exp);
    EXPECT_EQ(own->cp, cp + quest.first_prize->num);
    EXPECT_EQ(Game::PlayerInfo::Model::Macca(), own->macca);
}

}  // namespace
}  // namespace tests

#include "framework/ab/Manager.h"
#include "game/common/connect/Connect.h"
#include "game/common/sys/scene/Manager.h"
#include "game/features/load/toBattle.h"
#include "game/http/battle/messages.h"
#include "tests/play/Phone.h"

using namespace Ashgrove;
using Files = ZORNFW::Ab::Manager;
using Sys::Scene::Manager;

namespace {

// Plays quests, which no screen leads to yet.
struct BattleTest : testing::Test, tests::Servers {
    BattleTest() {
        Manager::onChange = [this](const std::string& name, const auto&) { scenes.push_back(name); };
        phone.reachFirstTitle();
        phone.player->tap("btnPermitStart");
        phone.nameYourself("Ashe");
        phone.player->patience = 120;
        phone.reach("Home");
    }
    ~BattleTest() { Manager::onChange = {}; }

    void enter(int quest, const std::function<void(Http::Battle::BattleEntryResponse&)>& change = {}) {
        scenes.clear();
        Game::Connect::Request(Http::Battle::BattleEntryRequest::Create(quest, 1, 2, 7),
                               [=](const std::shared_ptr<Http::Battle::BattleEntryResponse>& reply) {
                                   if (change) change(*reply);
                                   Manager::Change("Load", Game::Load::ToBattle({.response = reply, .id = quest}));
                               });
    }

    std::vector<std::string> scenes;
    tests::Phone phone{server};
};

TEST_F(BattleTest, LeadsThroughAllWavesToTheResult) {
    enter(1, [](auto& reply) { reply.igts = {}; });
    phone.reach("Battle");
    phone.player->tap("btnAuto");
    phone.keepPicture("battle");
    phone.reach("Result");
    EXPECT_THAT(scenes, testing::ElementsAre("Load", "Battle", "Result"));
    EXPECT_EQ(server.count("BattleNext.do"), 2);
    EXPECT_FALSE(Files::GetData("btl_stg_akiba_00.scene")->IsLoaded());
    EXPECT_THAT(phone.errors, testing::IsEmpty());

    enter(1, [](auto& reply) { reply.stage_name = "btl_stg_nowhere_00"; });
    phone.player->tap(tests::text("common_ok"));
    phone.reach("Title");
}

}  // namespace

/*
 * Plays quests in a client against a test server, from the request to enter up to the result, and
 * also when a stage is unknown, cannot be fetched or is abandoned. enter() sends the request and,
 * once the reply is there, lets the test change it and moves on to the loading scene. A hook in
 * the scene manager notes each change of scene, and the tests compare this list or the number of
 * files in memory.
 */
#include "framework/ab/Manager.h"
#include "game/common/connect/Connect.h"
#include "game/common/ways/Manager.h"
#include "game/features/load/toBattle.h"
#include "game/http/battle/messages.h"
#include "server/people.h"
#include "tests/play/Journey.h"

using namespace Ashgrove;
using Files = ZORNFW::Ab::Manager;
using Sys::Scene::Manager;

namespace {

// Quests whose replies a test can change on their way.
struct BattleTest : tests::Journey {
    void SetUp() override {
        Manager::onChange = [this](const auto& way) { scenes.push_back(way->to); };
        begin("Home");
        player().patience = 120;
    }
    // The hook is static and holds this, so it must be emptied before the test object goes.
    ~BattleTest() { Manager::onChange = {}; }

    void enter(int quest, const std::function<void(Http::Battle::BattleEntryResponse&)>& change = {}) {
        // Forgets the login and earlier quests, so that a test sees only the way of this one.
        scenes.clear();
        Game::Connect::Request(Http::Battle::BattleEntryRequest::Create(quest, 1, 2, GameServer::guestHelper),
                               [=](const std::shared_ptr<Http::Battle::BattleEntryResponse>& reply) {
                                   if (change) change(*reply);
                                   Manager::Change(Game::Load::ToBattle({.response = reply, .id = quest}));
                               });
    }
    static int64_t filesInMemory() {
        return std::ranges::count_if(Files::DataList(), [](const auto& file) { return file->IsLoaded(); });
    }

    std::vector<std::string> scenes;
};

TEST_F(BattleTest, LeadsThroughAllWavesToTheResult) {
    enter(1, [](auto& reply) { reply.igts = {}; });
    reach("Battle");
    player().tap("btnAuto");
    phone->keepPicture("battle");
    reach("Result");
    EXPECT_THAT(scenes, testing::ElementsAre("Load", "Battle", "Result"));
    EXPECT_EQ(server.count("BattleNext.do"), 2);
    EXPECT_FALSE(Files::GetData("btl_stg_akiba_00.scene")->IsLoaded());

    // The reply names a stage that does not exist, so the client reports it and returns to the
    // title.
    enter(1, [](auto& reply) { reply.stage_name = "btl_stg_nowhere_00"; });
    player().tap(tests::text("common_ok"));
    reach("Title");
    // Taking the errors out also empties the list; otherwise Journey's destructor would fail the
    // test for them.
    EXPECT_THAT(std::exchange(phone->errors, {}), testing::ElementsAre(testing::HasSubstr("btl_stg_nowhere_00")));
}

TEST_F(BattleTest, ThatCannotBeLoadedLeavesNothingInMemory) {
    const int64_t before = filesInMemory();
    const auto stage = Files::GetData("btl_stg_akiba_00.scene");
    const std::string url = Files::DownloadUrl() + stage->FullPath();
    // The server wants the path without its root and the slash after it. So many times that each
    // new attempt fails as well.
    server.expect({.url = url.substr(server.root().size() + 1), .times = 1000, .status = 500});
    // A file in the cache would be used without asking the server, and the trouble would never
    // happen.
    Files::RemoveCacheFile(*stage);
    enter(1);
    reach("Load");
    for (int attempt = 0; attempt < 3; ++attempt) {
        player().find(tests::text("common_connect_failed"));
        // Shows that much was already loaded, so that the last check proves it was released.
        EXPECT_GT(filesInMemory(), before + 30);
        closeDialog();
    }
    reach("Title");
    EXPECT_LE(filesInMemory(), before);
}

TEST_F(BattleTest, ThatIsGivenUpWhileItLoadsTakesItsPageAlong) {
    const auto stage = Files::GetData("btl_stg_akiba_00.scene");
    const std::string url = Files::DownloadUrl() + stage->FullPath();
    // The delay keeps the loading page open long enough to leave in the middle of it.
    server.expect({.url = url.substr(server.root().size() + 1), .delay = 5});
    Files::RemoveCacheFile(*stage);
    enter(1);
    reach("Load");
    player().find("txtPercent");
    Common::Static::ReturnTitle();
    reach("Title");
    EXPECT_FALSE(player().sees("txtPercent"));
}

}  // namespace

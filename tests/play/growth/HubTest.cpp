#include "game/features/growth/Stage.h"
#include "game/http/define/LockMenu.h"
#include "game/http/define/Tutorial.h"
#include "tests/play/growth/GrowthJourney.h"

namespace tests {
namespace {

TEST_F(GrowthJourney, TheHubOpensItsChoicesAndExplainsItsLocks) {
    own->locks = {Ashgrove::Server::Define::LockMenu::FACILITY_BUILDUP_AWAKEN};
    begin("Buildup");
    picture("hub");
    const auto stage = Ashgrove::Game::Growth::Stage::view();
    ASSERT_TRUE(stage);
    expectRefusal("lock_1", "buildup_lock_1");
    player().tap(text("common_ok"));

    player().tap("way_2");
    player().find(text("buildup_point_btn_name"));
    picture("hub_choice");
    player().tap("btn_back");
    player().tap("way_4");
    player().find(text("buildup_maga_list_btn_name"));
    player().tap("btn_back");

    own->locks.clear();
    player().tap("way_0");
    reach("Enhance");
    player().back();
    reach("Buildup");
    player().find("way_1");
    EXPECT_FALSE(player().sees("lock_1"));
    EXPECT_EQ(Ashgrove::Game::Growth::Stage::view(), stage);
}

}  // namespace
}  // namespace tests

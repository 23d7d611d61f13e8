#include "tests/play/Phone.h"

namespace {

struct StartTest : testing::Test, tests::World {};

TEST_F(StartTest, LeadsANewcomerIntoTheGame) {
    tests::Phone phone(server);
    EXPECT_TRUE(phone.reaches("Logo"));
    phone.player->wait(1);
    phone.keepPicture("start_1_logo");
    EXPECT_TRUE(phone.reaches("Caution"));
    phone.player->wait(1);
    phone.keepPicture("start_2_caution");
    phone.player->tap("btn");
    phone.player->find("OK");
    phone.player->wait(1);
    phone.keepPicture("start_3_download");
    phone.player->tap("OK");
    EXPECT_TRUE(phone.reaches("Title"));
    phone.player->wait(2);
    phone.keepPicture("start_4_title");
    phone.player->tap("btnPermitStart");
    EXPECT_TRUE(phone.reaches("Home"));
    phone.player->wait(1);
    phone.keepPicture("start_9_home");
}

}  // namespace

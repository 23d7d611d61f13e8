#include "tests/play/Journey.h"

namespace tests {
namespace {

using WrongRepliesTest = Journey;

TEST_F(WrongRepliesTest, AtTheStartAreToldAndAskedForAgain) {
    begin("TransferEntry");
    server.expect({.url = "common/GetUrl.do", .text = "{}"});
    Ashgrove::Common::Static::ReturnInit();
    player().tap(text("common_close"));
    reach("Title");

    server.expect({.url = "Login.do", .text = "{}"});
    player().tap("btnStart");
    player().find(text("common_connect_clienterror"));
    player().tap(text("common_close"));
    EXPECT_TRUE(player().waitUntil([&] { return server.count("common/GetUrl.do") == 4; }));
    reach("Title");
}

TEST_F(WrongRepliesTest, APageClosedAtOnceLetsTheNextOneOpen) {
    begin("TransferEntry");
    for (int round = 0; round < 2; ++round) {
        Ashgrove::Sys::Scene::Manager::Add("Rule");
        reach("Rule");
        player().back();
        reach("TransferEntry");
    }
}

}  // namespace
}  // namespace tests

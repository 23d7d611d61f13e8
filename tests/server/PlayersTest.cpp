#include <gtest/gtest.h>

#include "server/Game.h"
#include "tests/support/TemporaryFolder.h"

namespace {

TEST(PlayersTest, AreKnownWhenTheServerStartsAgain) {
    const TemporaryFolder folder;
    const auto file = folder.path / "players.json";
    GameServer::Game before("content");
    before.loadPlayers(file);
    const auto player = before.addPlayer("account", "device");
    player->name = "\"Rin\"\n\\";
    player->tutorialStep = 7;
    player->setting.volume_bgm = 2.5f;
    const auto devil = std::make_shared<Ashgrove::Http::Devil::SCDevil>();
    devil->uniq = 1001;
    player->devils = {devil};
    before.savePlayers(file);

    GameServer::Game after("content");
    after.loadPlayers(file);
    ASSERT_EQ(after.players.count("account"), 1u);
    const GameServer::Player& again = *after.players["account"];
    EXPECT_EQ(again.uuid, "device");
    EXPECT_EQ(again.name, player->name);
    EXPECT_EQ(again.tutorialStep, 7);
    EXPECT_EQ(again.setting.volume_bgm, 2.5f);
    ASSERT_EQ(again.devils.size(), 1u);
    EXPECT_EQ(again.devils[0]->uniq, 1001);
}

}  // namespace

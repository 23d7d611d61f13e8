/*
 * Answers requests with an empty JSON object and checks that the player is told, can close the
 * notice and gets on. At the start the request is made again; on later screens the scene must
 * still open and the client's balances must stay as they were. The last test opens and closes a
 * page twice in a row.
 */
#include "game/scenes/plain.h"
#include "tests/play/Journey.h"

namespace tests {
namespace {

using WrongRepliesTest = Journey;

TEST_F(WrongRepliesTest, AtTheStartAreToldAndAskedForAgain) {
    begin("TransferEntry");
    server.expect({.url = "common/GetUrl.do", .text = "{}"});
    // Begins again from the initialisation, which asks for the addresses and so meets the empty
    // reply.
    Ashgrove::Common::Static::ReturnInit();
    player().tap(text("common_close"));
    reach("Title");

    server.expect({.url = "Login.do", .text = "{}"});
    player().tap("btnStart");
    player().find(text("common_connect_clienterror"));
    player().tap(text("common_close"));
    // Looks at the scenes passed so far, so Home counts even if another screen has opened over it
    // by then.
    EXPECT_TRUE(player().waitUntil([&] { return phone->reached.contains("Home"); }));
}

// Their balances come with the same replies.
TEST_F(WrongRepliesTest, WithNothingInThemLeaveNoScreenBlankAndNoPurseEmpty) {
    using Purse = Ashgrove::Game::PlayerInfo::ResourceType;
    namespace Model = Ashgrove::Game::PlayerInfo::Model;
    begin("Menu");
    // Reads the client's model anew at each call, so the same function gives the state before and
    // after.
    const auto balances = [] {
        return std::array{Model::amount(Purse::CP), Model::amount(Purse::Gold), Model::amount(Purse::Mag),
                          Model::amount(Purse::Fame)};
    };
    const auto before = balances();
    // The keys are pointers and are sorted by address, so the screens come in no fixed order and
    // none may rely on the one before.
    for (const auto& [scene, message] : std::map<const char*, const char*>{{"PvpShop", "PvpExchange.do"},
                                                                           {"Society.Exchange", "SocietyExchange.do"},
                                                                           {"Society.Rankup", "SocietyRankup.do"},
                                                                           {"Blend", "Blend.do"},
                                                                           {"Fusion", "Fusion.do"},
                                                                           {"Shop", "Shop.do"}}) {
        server.expect({.url = message, .text = "{}"});
        goTo(Destination::named(scene));
        player().tap(text("common_close"));
        reach(scene);
        EXPECT_EQ(balances(), before) << scene;
    }
}

TEST_F(WrongRepliesTest, APageClosedAtOnceLetsTheNextOneOpen) {
    begin("TransferEntry");
    // The second round is the real check: it fails if the first page left something behind that
    // keeps the next from opening.
    for (int round = 0; round < 2; ++round) {
        Ashgrove::Sys::Scene::Manager::Add(Ashgrove::Scenes::Rule::Argument());
        reach("Rule");
        player().back();
        reach("TransferEntry");
    }
}

}  // namespace
}  // namespace tests

/*
 * Checks the people on the map and their balloons, first by calling the placing and the wrapping
 * directly, then by playing the game through its screens. The played tests compare what the screen
 * shows with `own`, the player as the server keeps it, and with the number of requests the server
 * has counted.
 */
#include "game/features/social/PeopleView.h"
#include "tests/play/Journey.h"

namespace tests {
namespace {

using namespace Ashgrove::Game::Social;
using PeopleTest = Journey;

TEST(PlacePeopleTest, KeepsThemApartAndOffTheButtonsUntilThereIsNoRoom) {
    const PlacePeople map{
        .screenRect = {{0, 0}, {400, 400}},
        .dungeonsRect = {{{0, 0}, {200, 400}}},
        .rectTriMan = {{-20, -20}, {20, 20}},
        .rectBalloon = {{{{-80, 0}, {0, 40}}, {{0, 0}, {80, 40}}, {{-80, -40}, {0, 0}}, {{0, -40}, {80, 0}}}}};
    engine::Random random;
    random.seed(1);
    EXPECT_EQ(map.SetPeople(5, random).size(), 5u);
    // Far more than fit. Centres lie in x 220 to 400 and y 0 to 400, 40 apart in x or in y, so
    // five columns of eleven, 55, is the most there can be.
    const auto crowd = map.SetPeople(500, random);
    EXPECT_LT(crowd.size(), 60u);
    for (const auto& one : crowd) {
        const engine::Rect balloon = map.rectBalloon[size_t(one.type)];
        // 220 is the buttons' right edge at 200 plus the 20 that a figure reaches to its left.
        EXPECT_TRUE(one.xy.x >= 220 && one.xy.x + balloon.min.x >= 200 && one.xy.x + balloon.max.x <= 400);
        EXPECT_TRUE(one.xy.y + balloon.min.y >= 0 && one.xy.y + balloon.max.y <= 400);
        for (const auto& other : crowd)
            EXPECT_TRUE(&one == &other || std::abs(one.xy.x - other.xy.x) >= 40 ||
                        std::abs(one.xy.y - other.xy.y) >= 40);
    }
}

TEST(BalloonTest, HoldsTwoLinesOfWholeCharacters) {
    const std::string eleven(11, 'a');
    EXPECT_EQ(BalloonView::wrapped(eleven + "b"), eleven + "b");
    EXPECT_EQ(BalloonView::wrapped(eleven + "😀c"), eleven + "😀\nc");
    // Twelve characters fill the first line. Thirteen are left, one too many for the second, so it
    // keeps eleven and ends in dots.
    EXPECT_EQ(BalloonView::wrapped(eleven + "b" + eleven + "😀😀"), eleven + "b\n" + eleven + "...");
}

TEST_F(PeopleTest, AreAskedToBeFriendsAndThankForAReactionOnce) {
    const int fame = own->fame;
    const auto meet = [&] {
        // Somebody's balloon may hide them for a while.
        player().waitUntil([&] { return !player().sees("txtMsg"); });
        player().tap("player_4/btn");
        reach("PlayerSimple");
    };
    begin("Home");
    engine::random().seed(1);
    player().tap(text("main_menu_story"));
    reach("Map");
    player().find("txtMsg");
    picture("map_people");
    meet();
    picture("map_card");
    player().tap(text("player_simple_request"));
    player().find(text("player_simple_requested"));
    player().tap("btnReaction");
    reach("Map");
    // The client learns its new fame from a reply, so it is waited for.
    EXPECT_TRUE(player().waitUntil([&] { return Ashgrove::Game::PlayerInfo::Model::Fame() == fame + 10; }));
    EXPECT_EQ(own->fame, fame + 10);

    meet();
    player().find(text("player_simple_requested"));
    player().tap("btnReaction");
    player().find(text("map_reaction_already_faild"));
    // The second reaction was turned down without another request.
    EXPECT_EQ(server.count("ActivitySocialRewardSend.do"), 1);
}

TEST_F(PeopleTest, ACardOfNobodyIsAskedForAgain) {
    begin("Friend");
    // A good result code, but no card in the reply.
    server.expect({.url = "PlayerSimple.do", .text = R"({"res_code":0})"});
    player().tap("player_1/person/trsPlayerRoot");
    player().tap(text("common_close"));
    reach("PlayerSimple");
}

}  // namespace
}  // namespace tests

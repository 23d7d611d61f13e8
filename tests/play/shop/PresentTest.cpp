/*
 * Collects presents through the present box screen and checks that the screen, the client's purse
 * and the server's player agree. Presents are sent on the server before begin opens the scene, and
 * a later one calls for another begin. The shared confirm leaves the result open, to be read
 * before it is closed.
 */
#include "game/http/define/LockMenu.h"
#include "tests/play/shop/Shopper.h"

namespace tests {
namespace {

using namespace Ashgrove::Server::Define::Game;
using GameServer::sendPresent;

class PresentTest : public Shopper {
protected:
    // Waits for the OK button to go before looking for the close button, so that the next tap
    // meets the result and not the question.
    void confirm() {
        player().tap(text("present_confirm_ok"));
        player().waitUntil([&] { return !player().sees(text("present_confirm_ok")); });
        player().find(text("common_close"));
    }
};

TEST_F(PresentTest, OneThenTheTickedThenAllThenTheSocialTab) {
    sendPresent(*own, GameServer::cp(30), "ひとつめ");
    sendPresent(*own, GameServer::macca(700), "ふたつめ");
    sendPresent(*own, {PRIZE_TYPE_DEVIL, 116, 1, {}}, "みっつめ");
    sendPresent(*own, {PRIZE_TYPE_STAMINA, 1, 3, {}}, "よっつめ");
    sendPresent(*own, {PRIZE_TYPE_ACTIVITY, 0, 1, {}}, "[cus color=gold]トモ", true);
    sendPresent(*own, GameServer::item(300, 10), "あおい", true);
    const size_t devils = own->devils.size();
    begin("Present");
    const int ap = Purse::AP();
    picture("present");

    player().tap("btnPresent");
    confirm();
    picture("present_one");
    player().back();
    player().tap("check");
    player().tap("btn_select_get");
    confirm();
    player().tap(text("common_close"));
    // Four of the six went to the ordinary list; one taken alone and one ticked leave 4 - 1 - 1 =
    // 2, with the third sent now in front.
    ASSERT_EQ(own->presents.size(), 2u);
    EXPECT_EQ(own->presents[0]->message, "みっつめ");

    player().tap("btn_all_get");
    confirm();
    player().find(GetText("present_get_all", 1) + GetText("present_get_ap", 10));
    picture("present_all");
    player().tap(text("common_close"));
    player().find(text("present_empty"));
    EXPECT_EQ(own->devils.size(), devils + 1);
    EXPECT_EQ(Purse::AP(), ap + 10);
    EXPECT_EQ(usr(*own)->ap, Purse::AP());

    player().tap(text("present_social"));
    player().find(text("present_social_item"));
    picture("present_social");
    player().tap("btn_all_get");
    confirm();
    picture("present_social_got");
    player().tap(text("common_close"));
    EXPECT_TRUE(own->socialPresents.empty());
    expectServersBalances();
}

TEST_F(PresentTest, WhatCantBeTakenStaysAndTheRestComesNinetyNineAtATime) {
    own->locks = {Ashgrove::Server::Define::LockMenu::PVP};
    sendPresent(*own, {PRIZE_TYPE_STAMINA, 3, 1, {}}, "PP");
    for (int i = 0; i < 120; ++i) sendPresent(*own, GameServer::macca(1), "魔貨");
    begin("Present");
    player().tap("btnPresent");
    player().find(text("present_get_not_pvp"));
    player().tap(text("common_close"));
    // The phone turns the locked present down before any request.
    EXPECT_EQ(server.count("PresentRecv.do"), 0);

    player().tap("btn_all_get");
    confirm();
    // The box holds 1 + 120 = 121. The locked present uses a place among the 99, so 98 come and
    // 121 - 98 = 23 stay.
    player().find(GetText("present_get_all", 98) + text("present_get_not_pvp"));
    EXPECT_EQ(own->presents.size(), 23u);
    expectServersBalances();

    // No room beyond the devils already owned: of 24 presents the 22 of macca come, the new devil
    // and the locked one stay.
    own->devilRoom = int(own->devils.size());
    sendPresent(*own, {PRIZE_TYPE_DEVIL, 101, 1, {}}, "悪魔");
    begin("Present");
    player().tap("btn_all_get");
    confirm();
    player().find(GetText("present_get_part", 22) + text("present_get_not_pvp"));
    picture("present_no_room");
    player().tap(text("common_close"));

    server.expect({.url = "PresentRecv.do", .text = R"({"res_code":0,"is_receive_failed":true})"});
    player().tap("btn_all_get");
    confirm();
    player().find(text("present_receive_failed") + text("present_get_not_pvp"));
}

}  // namespace
}  // namespace tests

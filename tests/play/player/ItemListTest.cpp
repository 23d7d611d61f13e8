/*
 * Opens the item list with a prepared stock and uses, sells or follows items from it. The outcome
 * is compared in three places: the texts on screen, the server's record in own, and the client's
 * copy in Purse. Stock is laid in before the list opens. Counting ItemUse.do tells whether
 * something was sent at all, and whether it was sent just once.
 */
#include "game/features/devillist/DevilBox.h"
#include "game/http/define/LockMenu.h"
#include "game/http/define/Tutorial.h"
#include "game/http/master/master.h"
#include "tests/play/player/PlayerJourney.h"

namespace tests {
namespace {

using ItemListTest = PlayerJourney;
namespace Define = Ashgrove::Server::Define;

std::string itemName(int id) { return Ashgrove::Common::Context::FindItem(id)->name; }

TEST_F(ItemListTest, ShowsEveryTab) {
    size = {600, 1300};
    own->souls = {{101, 3}, {105, 1}};
    begin("ItemList");
    for (const char* tab :
         {"item_list_battle", "item_list_devil", "item_list_material", "item_list_resource", "item_list_use"}) {
        player().tap(text(tab));
        picture(tab);
        EXPECT_FALSE(player().sees(text("item_list_empty"))) << tab;
    }
}

TEST_F(ItemListTest, TheLastPotionRefillsAndLeavesTheList) {
    own->items = {{1100, 1}};
    own->ap = {0, game.clock.now()};
    begin("ItemList");
    player().tap("use_btn");
    picture("item_use");
    // Opened and left first: that must cost nothing, so the count at the end is still 1.
    player().back();
    player().tap("use_btn");
    player().tap(text("game_btn_decide"));
    player().find(GetText("item_list_used", itemName(1100), "AP", Purse::User->apmx));
    player().tap(text("common_close"));
    player().find(text("item_list_empty"));
    EXPECT_FALSE(player().sees("use_btn"));
    EXPECT_EQ(server.count("ItemUse.do"), 1);
    // The client's copy must agree with the record: the AP refilled and no potion left.
    EXPECT_EQ(std::pair(Purse::AP(), Purse::User->ap_itm), std::pair(own->ap.points, 0));
}

TEST_F(ItemListTest, SellsAsManyJewelsAsThePlayerChooses) {
    language = "zh";
    own->items = {{7100, 5}, {8100, 1}};
    const int before = own->macca;
    begin("ItemList");
    player().tap(text("item_list_battle"));
    player().tap(text("item_list_sell_text"));
    // One step down and two up must leave 3. At 40 each that makes 120, and 2 of the 5 jewels
    // stay.
    for (const char* button : {"btn_dec", "btn_inc", "btn_inc"}) player().tap(button);
    picture("item_quantity");
    player().tap(text("game_btn_decide"));
    player().find(text("item_list_sell_price"));
    picture("item_sell");
    EXPECT_THAT(player().screen(), testing::HasSubstr(" 120"));
    player().tap(text("game_btn_decide"));
    player().find(GetText("item_list_sell", itemName(7100), 3, 120));
    EXPECT_EQ(std::tuple(own->items[7100], own->macca, Purse::Macca()), std::tuple(2, before + 120, before + 120));
}

TEST_F(ItemListTest, AHugeSaleIsCountedRightAndOnlyOnce) {
    own->items = {{7100, 99'999'999}};
    begin("ItemList");
    player().tap(text("item_list_battle"));
    player().tap(text("item_list_sell_text"));
    // Dragged far to the right to choose the whole stack: 99,999,999 at 40 each is 3,999,999,960,
    // more than a signed 32-bit number holds.
    player().drag("knob", {600, 0});
    player().tap(text("game_btn_decide"));
    player().find(text("item_list_sell_price"));
    EXPECT_THAT(player().screen(), testing::ContainsRegex("3,?999,?999,?960"));
    player().wait(0.5f);
    // The places are noted while the dialog still stands, to be touched again once it has been
    // answered.
    const auto spots = player().spots();
    player().tap(text("game_btn_decide"));
    for (const auto& spot : spots) player().touch(spot.place), player().lift();  // while the dialog is leaving
    ASSERT_TRUE(player().waitUntil([&] { return !own->items.contains(7100); }));
    // Leaves time for a second request to arrive, which the count would then show.
    player().wait(1);
    EXPECT_EQ(server.count("ItemUse.do"), 1);
    // The record may reach or pass the limit, but the purse stops at RES_MAX.
    EXPECT_GE(own->macca, Purse::RES_MAX);
    EXPECT_EQ(Purse::Macca(), Purse::RES_MAX);
}

TEST_F(ItemListTest, IsReachedFromHomeAndLeadsToWhereTicketsAreUsed) {
    // Souls of a devil the player does not own, so use_btn answers with a message.
    own->souls = {{128, 2}};
    begin("Home");
    for (const auto& [ticket, place] : {std::pair{4200, "Awaken"}, {3200, "SpecialDungeonList"}}) {
        // Replaced while Home is on screen; each pass ends there again, so the list opens with the
        // new ticket.
        own->items = {{ticket, 1}};
        player().tap("btnItemList");
        player().tap(text("item_list_move_text"));
        reach(place);
        player().back();
        reach("ItemList");
        player().tap(text("item_list_devil"));
        player().tap("use_btn");
        player().find(GetText("item_list_not_have", Ashgrove::Common::Context::FindDevil(128)->name));
        player().tap(text("common_close"));
        player().tap("btn_back");
        reach("Home");
    }
}

TEST_F(ItemListTest, WhatIsLockedOnlySaysSo) {
    own->items = {{1200, 1}, {4200, 1}};
    // Item 1200 is stopped by the first lock and ticket 4200 by the second; both give a message
    // and send nothing.
    own->locks = {Define::LockMenu::PVP, Define::LockMenu::FACILITY_BUILDUP_AWAKEN};
    begin("ItemList");
    player().tap(text("item_list_use_text"));
    player().find(text("item_list_not_pvp_open"));
    player().back();
    player().tap(text("item_list_move_text"));
    player().find(GetText("item_list_not_move", text("item_list_move_awaken")));
    EXPECT_EQ(server.count("ItemUse.do"), 0);
}

TEST_F(ItemListTest, SoulsGoToADevilOfTheirKindAndTheBoxStaysWhole) {
    const auto devil = own->devils[0];
    const int before = devil->spt;
    own->souls = {{devil->id, 7}};
    begin("ItemList");
    player().tap(text("item_list_devil"));
    player().tap("use_btn");
    reach("ItemList.SelectDevil");
    picture("item_select_devil");
    // The picker is opened for souls of one kind, but the box must still count all the player's
    // devils.
    EXPECT_EQ(Game::devilBox().DevilNum(), int(own->devils.size()));
    player().tap(iconOf(devil));
    // The drag takes all 7 and the button one less, so 6 are used and one soul stays in the list.
    player().drag("knob", {600, 0});
    player().tap("btn_dec");
    player().tap(text("game_btn_decide"));
    player().find(text("item_list_use_num"));
    player().tap(text("game_btn_decide"));
    player().find(GetText("item_list_use_soul", devil->BD()->name, 6));
    player().tap(text("common_close"));
    reach("ItemList");
    player().find(GetText("item_devil_soul", devil->BD()->name));
    EXPECT_EQ(own->devils[0]->spt, before + 6);
}

TEST_F(ItemListTest, ATicketResetsASummonersSkills) {
    own->items = {{4100, 2}};
    const auto summoner = own->summoners[0];
    const int points = summoner->skl_p;
    const auto skill = *std::ranges::find_if(summoner->lineup, [](const auto& entry) { return entry.need_point > 0; });
    // Makes the skill look bought: it joins the learned ones and its price is taken off, so the
    // reset has points to give back.
    summoner->skl.entries().push_back(skill.id);
    summoner->skl_p -= skill.need_point;
    begin("ItemList");
    player().tap("use_btn");
    reach("ItemList.SelectSummoner");
    picture("item_select_summoner");
    player().tap("btnSort");
    reach("SortFilter");
    player().back();
    reach("ItemList.SelectSummoner");
    player().tap("summoner_" + std::to_string(summoner->id));
    player().tap(text("game_btn_decide"));
    player().find(
        GetText("item_list_summoner_skl_reset_used", Ashgrove::Common::Context::FindSummoner(summoner->id)->HN()));
    player().back();
    reach("ItemList");
    EXPECT_EQ(own->summoners[0]->skl_p, points);
    EXPECT_EQ(own->items[4100], 1);
}

TEST_F(ItemListTest, ExplainsItselfOnce) {
    own->pendingTutorials = {Define::Tutorial::INGAME_ITEM};
    begin("ItemList");
    player().wait(2);
    picture("item_list_tutorial");
    // Touches until the tutorial reports its end, with 40 as the limit, so that a stuck lesson
    // fails instead of running on for ever.
    for (int taps = 0; taps < 40 && server.count("IngameTutorialEnd.do") == 0; ++taps) {
        player().touch({320, 40});
        player().lift();
        player().wait(0.7f);
    }
    EXPECT_EQ(server.count("IngameTutorialEnd.do"), 1);
}

}  // namespace
}  // namespace tests

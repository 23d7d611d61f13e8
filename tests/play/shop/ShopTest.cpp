/*
 * Buys through the shop, the arena's exchange and the offers, and compares the client's purse with
 * the server's player after purchases. The server's player, own, serves both ways: a test sets its
 * currencies to steer what can be bought, then reads them to see what was charged. Replies queued
 * with server.expect stand in for the next request to their address, so they are queued right
 * before the tap that sends it.
 */
#include "game/http/define/ResCode.h"
#include "game/http/define/Tutorial.h"
#include "game/scenes/Offer/Argument.h"
#include "tests/play/shop/Shopper.h"

namespace tests {
namespace {

using ShopTest = Shopper;

TEST_F(ShopTest, APackByItsBannerThenAnItemUntilItIsSoldOut) {
    const int cp = own->cp, macca = own->macca;
    begin("Shop");
    picture("shop");
    player().tap("btn_banner_page_back");
    player().tap("btn_banner_page_next");
    player().tap("btn_banner");
    reach("Shop.PackBuy");
    picture("shop_pack");
    player().tap("btnChange");
    picture("shop_pack_prizes");
    tapPriceOf(GetText("shop_limit_max_desc", 1));
    player().tap(text("common_ok"));
    player().tap(text("common_close"));
    reach("Shop");
    EXPECT_EQ(own->cp, cp - 150);
    EXPECT_EQ(own->macca, macca + 20000);
    expectServersBalances();

    player().waitUntil([&] { return player().sees(text("shop_bought")); });
    player().tap(text("shop_tab_item"));
    // The label carries the number already bought, 0 of 2 and then 1 of 2, so finding the second
    // card also shows that the first purchase was counted on the screen.
    for (int bought = 0; bought < 2; ++bought) {
        tapPriceOf(GetText("shop_limit_daily", 2, bought));
        reach("BuyDialog");
        picture("shop_dialog");
        player().tap("sheet/btn");
        player().find(text("shop_buy_dialog_msg"));
        player().back();
        reach("Shop");
    }
    // Four loads of the list: one on opening, one after the pack and one after each of the two
    // items. Once the bought-out item has left the view, the list is dragged down to its card.
    player().waitUntil([&] { return server.count("Shop.do") == 4 && !player().sees(worded("傷薬 3個", "傷藥 3個")); });
    for (int page = 0; page < 3; ++page) player().drag("rscrV", {0, 560});
    tapPriceOf(GetText("shop_limit_daily", 2, 2));
    player().find(text("game_less_buy_limit"));
    picture("shop_sold_out");
    // Two purchases at 600 macca each; the tap on the sold-out card cost nothing.
    EXPECT_EQ(own->macca, macca + 20000 - 1200);

    game.clock.pass(24 * 3600);
    begin("Shop");
    player().tap(text("shop_tab_item"));
    player().find(GetText("shop_limit_daily", 2, 0));
}

TEST_F(ShopTest, ChargesOnceOrNotAtAll) {
    own->cp = 120;
    begin("Shop");
    player().tap(text("shop_tab_item"));
    tapPriceOf(worded("活力の薬", "活力藥水"));
    reach("BuyDialog");

    server.expect(
        {.url = "ShopBuy.do", .refusal = GameServer::Refusal{Ashgrove::Server::Define::ResCode::SHOP_FINISH}});
    player().tap("sheet/btn");
    player().tap(text("common_close"));
    EXPECT_EQ(own->cp, 120);
    // A refusal closes only its own message. The buying dialog is still open beneath it and has to
    // be left before the card can be tapped again.
    player().tap("sheet/btnBack");
    reach("Shop");
    tapPriceOf(worded("活力の薬", "活力藥水"));
    reach("BuyDialog");

    // The delay leaves time to press back while the purchase is under way. The result must still
    // be shown, and 50 is charged once: 120 - 50 = 70.
    server.expect({.url = "ShopBuy.do", .delay = 0.3});
    player().tap("sheet/btn");
    player().back();
    player().find(text("shop_buy_dialog_msg"));
    player().tap(text("common_close"));
    reach("Shop");
    EXPECT_EQ(own->cp, 70);
    expectServersBalances();

    own->cp = 10;
    begin("Shop");
    player().tap(text("shop_tab_item"));
    tapPriceOf(worded("活力の薬", "活力藥水"));
    // Earlier purchases are in this count already, so it is compared before and after the tap:
    // with 10 of the 50 needed, the phone refuses without asking the server.
    const int sent = server.count("ShopBuy.do");
    player().tap("sheet/btn");
    player().find(text("game_fail_cp_title"));
    EXPECT_EQ(server.count("ShopBuy.do"), sent);
}

TEST_F(ShopTest, ExplainsItselfAndThenRecommendsNothing) {
    language = "zh";
    size = {600, 1300};
    own->state<GameServer::Greetings>().hasOffers = true;
    own->pendingTutorials = {Ashgrove::Server::Define::Tutorial::INGAME_SHOP};
    begin("Shop");
    // The condition itself taps, once at each check, until the server has the tutorial as
    // finished.
    EXPECT_TRUE(player().waitUntil([&] {
        player().touch({300, 200});
        player().lift();
        return own->pendingTutorials.empty();
    }));
    picture("shop");
    EXPECT_EQ(phone->scene(), "Shop");
}

TEST_F(ShopTest, OffersOneThingALoginAndNothingToWhomItIsTooDear) {
    own->state<GameServer::Greetings>().hasOffers = true;
    own->level = 15;  // the last at which the newcomers' pack is recommended
    // The old amount is kept to be given back later, once the offers have been seen with an empty
    // purse.
    const int cp = std::exchange(own->cp, 0);
    logIn();
    reach("GrowupOffer");
    picture("offer_growth");
    player().back();
    reach("Home");
    logIn();
    reach("Home");
    // That no offer comes can't be waited for, so a late one gets two seconds to show up.
    player().wait(2);
    EXPECT_EQ(phone->scene(), "Home");

    own->cp = cp;
    logIn();
    reach("Offer");
    picture("offer_two");
    player().tap("btnChange");
    picture("offer_two_prizes");
    tapPriceOf(worded("お宝パック", "寶藏禮包"));
    player().tap(text("common_ok"));
    player().tap(text("common_close"));
    reach("Home");
    EXPECT_EQ(own->cp, cp - 200);
    expectServersBalances();

    logIn();
    reach("Shop.PackBuy");
    player().back();
    // The pack's daily prize comes, and the rest of the offer waits as a notice.
    player().waitUntil([&] { return player().sees(text("common_close")) || player().sees(text("common_ok")); });
    EXPECT_EQ(own->cp, cp - 200 + 10);
    player().back();
    picture("offer_notices");
    // Asks the server directly, past the screens: it refuses 102 and still sells 101.
    EXPECT_THROW(GameServer::sellOfferPack(*own, 102), GameServer::Refusal);
    EXPECT_NO_THROW(GameServer::sellOfferPack(*own, 101));
}

TEST_F(ShopTest, WhatTheArenasCoinsBuyIsCountedAtOnce) {
    own->arenaCoins = 50;
    begin("PvpShop");
    tapPriceOf(worded("魔貨 ×5000", "魔幣 ×5000"));
    reach("BuyDialog");
    player().tap("sheet/btn");
    player().find(text("shop_exchange_dialog_title"));
    // Checked with the result still open, so the coins must be right before any return to the
    // shop.
    expectServersBalances();
}

TEST_F(ShopTest, AnOfferOfTheMomentAsksBeforeItGoesAndSellsOnePack) {
    own->cp = 0;
    begin("Shop");
    // The flag is on only while the offer is made, so neither opening the shop nor coming back to
    // it happens with offers turned on.
    own->state<GameServer::Greetings>().hasOffers = true;
    const auto offer = GameServer::makeOffer(*own, "summon");
    own->state<GameServer::Greetings>().hasOffers = false;
    Ashgrove::Sys::Scene::Manager::Add(Ashgrove::Scenes::Offer::Argument{offer});
    reach("Offer");
    picture("offer_four");
    // Back only asks; after cancelling, the offer is still there to be used.
    player().back();
    player().tap(text("common_cancel"));
    player().tap("btnChange");
    picture("offer_four_prizes");
    tapPriceOf(worded("すぐに試し斬りへ。", "馬上去試試身手。"));  // for macca, of which there is enough
    player().tap(text("common_ok"));
    player().tap(text("common_close"));
    reach("Shop");
    expectServersBalances();
    // With 1000 cp, an empty purse can't be the reason for the refusal.
    own->cp = 1000;
    EXPECT_THROW(GameServer::sellOfferPack(*own, 301), GameServer::Refusal);
}

TEST_F(ShopTest, ASinglePackIsPaidInItsOwnCurrencyAndThenCovered) {
    own->state<GameServer::Greetings>().hasOffers = true;
    own->cp = 0;
    own->macca = 8000;
    const Ashgrove::Scenes::Offer::Argument offer{GameServer::makeOffer(*own, "map")};
    begin("Menu");
    Ashgrove::Sys::Scene::Manager::Add(offer);
    reach("Offer");
    picture("offer_one");
    player().tap("cards[0]/btn");
    player().tap(text("common_ok"));
    player().tap(text("common_close"));
    reach("Menu");
    EXPECT_EQ(own->macca, 0);
    expectServersBalances();

    // The same offer is opened again with macca at 0, and the limit is told rather than the lack
    // of money.
    Ashgrove::Sys::Scene::Manager::Add(offer);
    player().tap("cards[0]/btn");
    player().find(text("game_less_buy_limit"));
}

}  // namespace
}  // namespace tests

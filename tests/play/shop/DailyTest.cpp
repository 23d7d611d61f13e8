/*
 * Goes through the daily market as a player would: from the banner at home to the roulette on the
 * first visit of a day, then to the goods, their renewal and the raising of the market. Further
 * tests bring a purchase to its limits, with no room for a devil or a stone, or with goods that
 * are a day old. After these steps the server's record is compared with what the client shows or
 * holds.
 */
#include "game/features/devillist/DevilBox.h"
#include "game/http/define/Tutorial.h"
#include "game/http/devil/records.h"
#include "game/http/item/records.h"
#include "game/http/master/master.h"
#include "tests/play/shop/Shopper.h"

namespace tests {
namespace {

class DailyTest : public Shopper {
protected:
    // The item must exist in the master data, as the result is used unchecked.
    static std::string nameOf(int item) { return Ashgrove::Common::Context::FindItem(item)->name; }
    void enter() {
        game.luck = 0;  // the first slot, and the first five goods
        begin("Home");
        player().drag("bannerStrip", {300, 0});  // to the last one
        picture("home_daily_banner");
        player().tap("bannerStrip");
    }
};

TEST_F(DailyTest, RouletteThenAPurchaseAndARenewal) {
    const int cp = own->cp;
    // Enough for the first good, which costs 5000 and leaves 2000, but too little for the second.
    own->macca = 7000;
    enter();
    reach("Daily.Prize");
    picture("daily_roulette");
    player().find(text("daily_prize_result"));
    picture("daily_prize");
    player().tap(text("common_close"));
    reach("Daily.Shop");
    picture("daily_shop");
    player().find(worded("隼の勾玉4個ごとに素早さ+10%", "每裝備4個隼之勾玉，敏捷+10%"));

    tapPriceOf(nameOf(1100));
    picture("daily_confirm");
    player().tap("buttonRow/btn_res_l");
    player().find(text("shop_bought"));
    EXPECT_EQ(own->macca, 2000);
    tapPriceOf(nameOf(22100));
    player().find(text("game_less_macca"));

    player().tap("btnUpdate");
    // The slow reply leaves time for the back key to be pressed while the renewal is under way.
    server.expect({.url = "DailyShopUpdate.do", .delay = 0.3});
    player().tap("buttonRow/btn_res_l");
    player().back();
    EXPECT_TRUE(player().waitUntil([&] { return !player().sees(text("shop_bought")); }));
    // The roulette has given 30 and the renewal has cost 20.
    EXPECT_EQ(own->cp, cp + 30 - 20);
    expectServersBalances();
    player().back();
    reach("Home");

    enter();
    reach("Daily.Shop");  // the roulette has had its turn for today
    // The same balance again: a second visit on the same day brings no second prize.
    EXPECT_EQ(own->cp, cp + 30 - 20);
}

TEST_F(DailyTest, ARaisedMarketHasMoreGoodsAtTheNextVisit) {
    enter();
    player().tap(text("common_close"));
    player().tap("btnUpgrade");
    picture("daily_raise");
    player().tap(text("facility_ug_decide_button"));
    player().tap(text("common_ok"));
    // Presses back until the raising screen is gone, with a second between for it to close. The
    // comma operators make the last expression the result.
    player().waitUntil([&] { return player().back(), player().wait(1), !player().sees("upgrade_ui"); });
    // The raise alone doesn't change the goods on display. They are chosen anew when the market is
    // entered again.
    EXPECT_FALSE(player().sees(nameOf(1)));
    player().back();
    reach("Home");
    enter();
    player().find(nameOf(1));
}

TEST_F(DailyTest, ADevilWithoutRoomIsNoneOfThePlayersYet) {
    const auto numberInBox = [] { return Ashgrove::Game::devilBox().DevilNum(); };
    own->macca = 20000;
    // Room for exactly one more devil, so the first purchase fits and the second doesn't.
    own->devilRoom = int(own->devils.size()) + 1;
    enter();
    player().tap(text("common_close"));
    reach("Daily.Shop");
    // With 10 devils there are 11 places. The first round starts at 11 - 1 = 10 and ends at 11.
    // The second starts at 11 - 0 and must stay there, in the client's box and on the server,
    // although the good is marked as bought.
    for (const int left : {1, 0}) {
        EXPECT_EQ(numberInBox(), own->devilRoom - left);
        tapPriceOf(Ashgrove::Common::Context::FindDevil(125)->name);
        player().tap("buttonRow/btn_res_l");
        player().find(text("shop_bought"));
        EXPECT_EQ(std::pair(numberInBox(), int(own->devils.size())), std::pair(own->devilRoom, own->devilRoom));
        // Renewing puts the same devil on sale again, since luck stays at 0.
        player().tap("btnUpdate");
        player().tap("buttonRow/btn_res_l");
        player().waitUntil([&] { return !player().sees(text("shop_bought")); });
    }
}

TEST_F(DailyTest, AStoneIsSoldOnlyWhereThereIsRoomForTheOneOnDisplay) {
    own->macca = 20000;
    // As many places as stones, so the bag is full from the start.
    own->stoneRoom = int(own->stones.size());
    enter();
    player().tap(text("common_close"));
    reach("Daily.Shop");
    const std::string stone = Ashgrove::Common::Context::FindMagatama(101)->name;
    tapPriceOf(stone);
    player().tap("buttonRow/btn_res_l");
    player().find(worded("持ち物がいっぱいで受け取れません。", "持有量已滿，無法領取。"));
    picture("daily_no_room");
    closeDialog();
    EXPECT_EQ(own->macca, 20000);
    // A stone without room isn't sent as a present, either; the purchase is refused as a whole.
    EXPECT_TRUE(own->presents.empty());

    // One place more is all that was missing for the same stone.
    ++own->stoneRoom;
    tapPriceOf(stone);
    player().tap("buttonRow/btn_res_l");
    player().find(text("shop_bought"));
    EXPECT_EQ(int(own->stones.size()), own->stoneRoom);
}

TEST_F(DailyTest, AnEarlyTapLandsOnceAndYesterdaysGoodsAreGone) {
    language = "zh";
    enter();
    reach("Daily.Prize");
    // Comes while the roulette may still be turning, and must not be taken for a tap on what
    // follows.
    player().touch({320, 500});
    player().lift();
    player().tap(text("common_close"));
    reach("Daily.Shop");
    picture("daily_shop");

    const int macca = own->macca;
    // The shop stays open past the end of the day, so the client still shows yesterday's goods.
    game.clock.pass(24 * 3600);
    player().tap("daily_shop_item/btn");
    player().tap("buttonRow/btn_res_l");
    player().tap(text("common_close"));
    // The purchase of an outdated good is turned down without taking anything.
    EXPECT_EQ(own->macca, macca);
    EXPECT_EQ(phone->scene(), "Daily.Shop");
}

}  // namespace
}  // namespace tests

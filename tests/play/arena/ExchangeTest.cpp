/*
 * Spends arena coins in the exchange and checks that the goods, the server's coins and the
 * client's balance agree. The list in the reply to a purchase takes the place of the one on
 * screen.
 */
#include "tests/play/arena/ArenaJourney.h"

namespace tests {
namespace {

using Exchange = ArenaJourney;

TEST_F(Exchange, CoinsBuyGoodsUpToTheirLimit) {
    own->arenaCoins = 700;
    const int tickets = own->items[9100];
    begin("Pvp");
    tap("btnShop", "PvpShop");
    photograph("arena_exchange");
    tap("shop_item/btn", "BuyDialog");
    photograph("arena_exchange_dialog");
    back("PvpShop");
    EXPECT_FALSE(player().sees(text("shop_exchange_dialog_title")));

    tap("shop_item/btn", "BuyDialog");
    player().tap("sheet/btn");
    read("shop_exchange_dialog_title");
    close();
    // One purchase for 600 takes 700 coins down to 100; the middle value is the client's own copy
    // of the balance.
    EXPECT_EQ(std::tuple(own->arenaCoins, Ashgrove::Game::PlayerInfo::Model::Pvp_pt(), own->items[9100]),
              std::tuple(100, 100, tickets + 1));
    player().tap("shop_item/btn");
    read("game_less_exchange_limit");
    photograph("arena_exchange_sold_out");
    back("Pvp");
}

TEST_F(Exchange, ShowsALineUpOfAnotherLength) {
    language = "zh";
    size = {720, 1560};
    begin("PvpShop");
    photograph("arena_exchange");
    // This list holds a null and a single item, which must still be shown once the old rows are
    // gone.
    server.expect({.url = "PvpExchangeExec.do",
                   .text = R"({"res_code": 0, "pvp_coin": 7, "item_list": [null, {"uniq": 9, "name": "Last"}]})"});
    tap("shop_item/btn", "BuyDialog");
    player().tap("sheet/btn");
    close();
    EXPECT_TRUE(player().sees("Last"));
    EXPECT_FALSE(player().sees("鬥志藥水"));
}

}  // namespace
}  // namespace tests

/*
 * Runs payments, refills and box growth without the screens that normally start them:
 * beginAnywhere opens an unrelated scene, act starts the routine there, and ends waits until it is
 * over. In between the player answers the dialogs. Afterwards the client's Purse must match the
 * server's record in own, whether the payment went through, was refused or was dropped.
 */
#include "framework/json/writing.h"
#include "game/common/labels/prizes.h"
#include "game/features/devillist/DevilBox.h"
#include "game/features/payment/pay.h"
#include "game/features/payment/recover.h"
#include "game/features/shop/buy.h"
#include "game/http/user/messages.h"
#include "server/prizes.h"
#include "server/profile.h"
#include "tests/play/player/PlayerJourney.h"

namespace tests {
namespace {

using PaymentTest = PlayerJourney;
namespace Json = ZORNFW::Common::Json;

// The answer of pay is dropped on purpose, since the test judges by the purse and the record.
engine::Routine buyStamina() {
    std::ignore = co_await Game::Payment::pay<Ashgrove::Http::User::UserRecoverApRequest>(
        Game::Payment::Price::cp(50), {.msg = "APを回復しますか？"});
}

TEST_F(PaymentTest, IsMadeOnceOrNotAtAll) {
    own->cp = 70;
    own->ap.points = 0;
    beginAnywhere();
    act(buyStamina());
    picture("payment");
    player().back();
    EXPECT_TRUE(ends());

    server.expect({.url = "UserRecoverAp.do", .refusal = GameServer::Refusal{1, "No."}});
    act(buyStamina());
    player().tap(text("common_ok"));
    player().tap(text("common_close"));
    EXPECT_TRUE(ends());
    EXPECT_EQ(Purse::CP(), 70);

    // Two fingers, and the back key while the message is under way.
    server.expect({.url = "UserRecoverAp.do", .delay = 0.3});
    act(buyStamina());
    // The button is called directly, so the second press follows the first with no time for the
    // dialog to leave.
    const auto yes = player().find("btn_res_l")->get<engine::Button>();
    yes->onClick();
    yes->onClick();
    player().back();
    // Shorter than the 0.3 s the reply is delayed, so the next back key falls into the waiting.
    player().wait(0.2f);
    player().back();
    EXPECT_TRUE(ends());
    // Paid once, 70 - 50 = 20, and 20 is then too little for the next attempt.
    EXPECT_EQ(std::pair(own->cp, Purse::CP()), std::pair(20, 20));

    act(buyStamina());
    player().find(text("game_fail_cp_msg"));
    player().tap(text("common_cancel"));
    EXPECT_TRUE(ends());
    EXPECT_EQ(own->cp, 20);
}

TEST_F(PaymentTest, ACurrencyIsTheSameInPursesShopsAndPrizes) {
    using namespace Ashgrove::Server::Define::Game;
    namespace Context = Ashgrove::Common::Context;
    beginAnywhere();
    // Relies on the kinds having consecutive numbers from CP to PVP_POINT.
    for (int type = SHOP_PRICE_TYPE_CP; type <= SHOP_PRICE_TYPE_PVP_POINT; ++type) {
        const Game::Payment::Price price{ShopPriceType(type), 300};
        auto prize = GameServer::price(price.type, 300);
        // Takes away all the player owns of this kind, so the 300 given below is the whole
        // balance: enough once, and too little after settle.
        GameServer::take(*own, GameServer::price(price.type, GameServer::owned(*own, prize)));
        Purse::take(GameServer::usr(*own));
        EXPECT_FALSE(price.canBePaid()) << type;
        GameServer::give(*own, prize);
        Purse::take(GameServer::usr(*own));
        EXPECT_TRUE(price.canBePaid()) << type;
        Game::Payment::settle(nullptr, price);
        EXPECT_FALSE(price.canBePaid()) << type;
        EXPECT_THAT(price.text(), testing::HasSubstr(Context::PrizeToIconName(prize) + "] 300"));
        EXPECT_THAT(price.shortage(),
                    testing::HasSubstr(type == SHOP_PRICE_TYPE_CP ? "CP" : Context::PrizeToName(prize)));
    }

    const auto pack = Json::Reader(R"({"price": 5, "price_type": 99})").read<Ashgrove::Http::Item::SCPack>();
    EXPECT_EQ(Game::Shop::priceOf(pack).text(), "5") << "a kind that only a newer server knows";
    EXPECT_THAT(Json::toJson(pack), testing::HasSubstr(R"("price_type":99)"));
}

TEST_F(PaymentTest, StaminaIsRefilledByAnItemAndThenForCp) {
    own->cp = 50;
    own->items[1100] = 1;
    own->ap = {0, game.clock.now()};
    beginAnywhere();
    const int most = Purse::User->apmx;
    // Starts as true, so the false below must come from the routine: it answers no even though the
    // stamina was refilled on the way.
    bool has = true;
    act(Game::Recover::hasStamina(ResourceType::AP, 5), has);
    picture("recover");
    player().tap(text("game_fail_stamina_btn_item"));
    player().find(GetText("game_fail_stamina_recover_msg", most));
    picture("recovered");
    player().tap(text("common_close"));
    EXPECT_TRUE(ends());
    EXPECT_FALSE(has);
    EXPECT_EQ(Purse::AP(), own->ap.points);

    // Both sides are emptied, for the client keeps its own count.
    own->ap.points = 0;
    Purse::set(ResourceType::AP, 0);
    int points = 0;
    act(Game::Recover::refill(ResourceType::AP), points);
    player().tap(text("game_fail_stamina_btn_item"));  // there is none left
    player().tap(text("game_fail_stamina_btn_cp"));
    player().tap(text("common_close"));
    EXPECT_TRUE(ends());
    // The CP bought one refill, 50 to 0; ItemUse.do stays at 1 from the potion before, though the
    // item button was tapped again.
    EXPECT_EQ(std::tuple(points, Purse::CP(), server.count("ItemUse.do")), std::tuple(most, 0, 1));

    act(Game::Recover::refill(ResourceType::PvP), points);
    player().tap(text("game_fail_stamina_btn_cp"));
    player().find(text("game_fail_cp_msg"));
    // The back key closes one dialog at a time: first the shortage, then the refill, which yields
    // 0 points.
    player().back();
    player().find(text("game_fail_pvp_stamina_title"));
    player().back();
    EXPECT_TRUE(ends());
    EXPECT_EQ(points, 0);
}

TEST_F(PaymentTest, AFullBoxGrowsForItsPrice) {
    using Game::DevilBox, Game::devilBox;
    own->devilRoom = int(own->devils.size());
    beginAnywhere();
    // In a box filled to its last place, 0 more fit and 1 does not.
    EXPECT_EQ(devilBox().IsCapacityUp(0), DevilBox::Safety);
    EXPECT_EQ(devilBox().IsCapacityUp(1), DevilBox::Need);

    bool wantsTheShop = false;
    act(DevilBox::expand(), wantsTheShop);
    picture("capacity");
    player().tap(text("devil_card_capacity_up_yes"));
    player().tap(text("common_close"));
    EXPECT_TRUE(ends());
    EXPECT_FALSE(wantsTheShop);
    EXPECT_EQ(devilBox().IsCapacityUp(1), DevilBox::Safety);
    EXPECT_EQ(std::tuple(devilBox().DevilMax(), Purse::Macca(), Purse::CP()),
              std::tuple(own->devilRoom, own->macca, own->cp));

    *devilBox().capacity_up->consume = {Game::Payment::Price::macca(0).type, Purse::Macca() + 1};
    // The price is now one macca above the purse, so both answers meet the shortage; expand gives
    // true only when the player agrees to go on.
    for (const bool answer : {false, true}) {
        act(DevilBox::expand(), wantsTheShop);
        player().tap(text("devil_card_capacity_up_yes"));
        player().find(text("devil_card_capacity_up_fail_gold_yes"));
        answer ? player().tap(text("devil_card_capacity_up_fail_gold_yes")) : player().back();
        EXPECT_TRUE(ends());
        EXPECT_EQ(wantsTheShop, answer);
    }
    // Only the growth that was paid for reached the server; the two short ones stopped before it.
    EXPECT_EQ(server.count("DevilCardCapacityUpExec.do"), 1);
}

}  // namespace
}  // namespace tests

/*
 * Runs the same test over a table of ways to pay, from draws and shops to arena fights. It opens
 * the question, has the first attempt refused and expects the purse untouched, then pays with a
 * double tap, back keys and a lost reply and expects exactly one charge. The purse is read from
 * the server's player, and the client's balances are compared with the server's after both
 * attempts.
 */
#include "engine/canvas/Canvas.h"
#include "game/http/define/ResCode.h"
#include "game/scenes/Offer/Argument.h"
#include "server/arena.h"
#include "server/stamina.h"
#include "tests/play/replies.h"
#include "tests/play/shop/Shopper.h"

namespace tests {
namespace {

// What a way of paying takes from.
int cp(GameServer::Player& own) { return own.cp; }
int macca(GameServer::Player& own) { return own.macca; }
int coins(GameServer::Player& own) { return own.arenaCoins; }
int pieces(GameServer::Player& own) { return own.pieces[105]; }
int potions(GameServer::Player& own) { return own.items[1200]; }
int pp(GameServer::Player& own) { return usr(own)->pp; }

struct Way {
    const char *name, *url;
    // Reads the balance that this way draws on, so that the test needn't know whether it is cp,
    // macca, coins or an item.
    int (*purse)(GameServer::Player&);
    // Negative where the player earns: a sale at -12000 leaves before - (-12000), which is 12000
    // more.
    int price;
    std::string scene;
    std::vector<std::string> toTheGood;  // taps: names of nodes, keys of texts, or "@" and words beside its price
    // With an empty asks, the last tap towards the good has already opened the question.
    std::string asks, pays;  // the button that opens the question, if there is one, and the one that says yes
};

// Also gives the tests their names through PrintToStringParamName, so a name must be unique and
// made of letters, digits or underscores.
void PrintTo(const Way& way, std::ostream* out) { *out << way.name; }

// The strings are resolved by tap and labelOf. "@AP" looks for the price beside those words,
// "sheet/btn" is a node, and "common_ok" is the key of a text.
const Way ways[] = {
    {"Draw", "GachaExec.do", cp, 1000, "Gacha", {}, "btnViewExec10", "gacha_confirm_ok"},
    {"Pieces", "ExchangeExec.do", pieces, 50, "Gacha", {"gacha_tab_exchange"}, "btnViewExec", "gacha_confirm_ok"},
    {"Sale", "ExchangeSell.do", macca, -12000, "Gacha", {"gacha_tab_exchange"}, "btnSell", "gacha_confirm_sell_button"},
    {"Box",
     "DevilCardCapacityUpExec.do",
     cp,
     50,
     "Gacha",
     {"gacha_tab_generate"},
     "btnViewExec",
     "devil_card_capacity_up_yes"},
    {"Product", "ShopBuy.do", cp, 50, "Shop", {"shop_tab_item", "@AP"}, "", "sheet/btn"},
    {"Pack", "ShopBuy.do", cp, 150, "Shop", {"btn_banner"}, "cards[0]/btn", "common_ok"},
    {"Offer", "ShopBuy.do", cp, 200, "Offer", {}, "@200", "common_ok"},
    {"DailyGood",
     "DailyShopBuy.do",
     macca,
     3000,
     "Daily",
     {"common_close"},
     "daily_shop_item/btn",
     "buttonRow/btn_res_l"},
    {"Renewal", "DailyShopUpdate.do", cp, 20, "Daily", {"common_close"}, "btnUpdate", "buttonRow/btn_res_l"},
    {"Opponents", "PvpOpponentGet.do", cp, 10, "Pvp", {}, "btnReload", "buttonRow/btn_res_l"},
    {"Fight", "PvpBattleEntry.do", pp, 1, "Pvp", {"0/fight/btn"}, "", "btnBattle"},
    {"Potion", "ItemUse.do", potions, 1, "Pvp", {"0/fight/btn"}, "", "game_fail_stamina_btn_item"},
    {"Refill", "UserRecoverBp.do", cp, 50, "Pvp", {"0/fight/btn"}, "", "game_fail_stamina_btn_cp"},
    {"Exchange", "PvpExchangeExec.do", coins, 600, "PvpShop", {"shop_item/btn"}, "", "sheet/btn"}};

class PayingTest : public Shopper, public testing::WithParamInterface<Way> {
protected:
    void enter(const Way& way) {
        using Ashgrove::Sys::Scene::Manager;
        game.luck = 0;
        // With the next free update an hour away, new opponents have to be paid for.
        own->state<GameServer::Arena::Standing>().freeUpdateTime = game.clock.now() + GameServer::Clock::hour;
        // With no points left, tapping a fight brings up the ways to recover them instead of the
        // battle.
        if (way.pays.starts_with("game_fail_stamina")) spend(*own, GameServer::Stamina::PP, pp(*own));
        // Leaves the box without a free place before the game begins.
        if (way.pays.starts_with("devil_card_capacity")) own->devilRoom = int(own->devils.size());
        begin("Menu");
        // The offer is no screen of its own to go to. It is added over Menu below, and is made
        // from the server's player.
        if (way.scene != "Offer") return goTo(Destination::named(way.scene));
        own->state<GameServer::Greetings>().hasOffers = true;
        Manager::Add(Ashgrove::Scenes::Offer::Argument{makeOffer(*own, "home")});
    }
    // Names of nodes begin with "btn" or contain a slash. Anything else is taken for the key of a
    // text, so a node named otherwise would be looked up as one.
    static std::string labelOf(const std::string& what) {
        const bool isKey = !what.starts_with("btn") && what.find('/') == what.npos;
        return isKey ? text(what.c_str()) : what;
    }
    void tap(const std::string& what) {
        if (what.starts_with('@'))
            tapPriceOf(what.substr(1));
        else if (!what.empty())
            player().tap(labelOf(what));
    }
    // The place is worked out once and both taps go there, even if the first one has already made
    // the button disappear. Searching again for the second tap would wait for a button that is
    // gone.
    void tapTwice(const std::string& what) {
        const auto button = player().find(labelOf(what));
        player().wait(1);  // until it is at rest
        // The middle of the button goes from its own coordinates to the world's and from there,
        // through the canvas above it, to the screen's.
        const glm::vec2 place =
            button->above<engine::Canvas>()->toScreen(button->toWorld({button->rect()->rect().center(), 0}));
        for (int taps = 0; taps < 2; ++taps) {
            player().touch(place);
            player().lift();
        }
    }
    void closeNotice() {
        player().tap(text("common_close"));
        // Waits until the notice has left, so that it can't catch the next tap.
        player().waitUntil([&] { return !player().sees(text("common_close")); });
    }
};

TEST_P(PayingTest, ChargesOnceOrNotAtAll) {
    const Way& way = GetParam();
    enter(way);
    for (const std::string& step : way.toTheGood) tap(step);
    tap(way.asks);
    player().find(labelOf(way.pays));
    // Read when the question is open, because the way there may itself change a balance, as the
    // daily roulette does.
    const int before = way.purse(*own);

    server.expect({.url = way.url, .refusal = GameServer::Refusal{Ashgrove::Server::Define::ResCode::SHOP_FINISH}});
    tap(way.pays);
    closeNotice();
    EXPECT_EQ(way.purse(*own), before);
    expectServersBalances();

    // A double tap, the back key while the message is under way, and a reply that is lost and asked for again.
    const int sent = server.count(way.url);
    server.expect({.url = way.url, .delay = 0.3, .drop = true});
    // Opens the question again where a button does so; for the ways without one this does nothing,
    // and the question must still be open.
    tap(way.asks);
    tapTwice(way.pays);
    player().back();
    // The next back key should fall into the running request, so the test waits until there is
    // one.
    ASSERT_TRUE(player().waitUntil([&] { return engine::HttpExchange::count() > 0; }));
    player().back();
    closeNotice();
    // Nothing may be left under way when the count is taken, or a second charge could still arrive
    // unseen.
    waitForReplies(player());
    player().wait(1);
    EXPECT_EQ(server.count(way.url), sent + 1);
    // For the draw this is 1000 less than before, even after two taps and a lost reply.
    EXPECT_EQ(way.purse(*own), before - way.price);
    expectServersBalances();
    // Compares the arena points and potions apart from the other balances, since fights, potions
    // and refills change them.
    EXPECT_EQ(std::pair(Purse::Pp(), Purse::amount(Ashgrove::Game::PlayerInfo::ResourceType::PpRecover)),
              std::pair(pp(*own), potions(*own)));
}

// The empty prefix leaves names such as PayingTest.ChargesOnceOrNotAtAll/Draw.
INSTANTIATE_TEST_SUITE_P(, PayingTest, testing::ValuesIn(ways), testing::PrintToStringParamName());

}  // namespace
}  // namespace tests

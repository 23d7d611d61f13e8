/*
 * Lists and sells the shop's products, and picks the one product a day that is recommended at home
 * or in the shop. Products come from the world in the player's language and pass through the
 * player's ShopPurchases before they are shown or sold. Home and shop both call recommendProduct,
 * which keeps the day in that same state, so whichever asks first uses it up.
 */
#include "game/features/shop/limits.h"
#include "game/http/define/ResCode.h"
#include "game/http/shop/messages.h"
#include "server/Server.h"
#include "server/home.h"
#include "server/offers.h"
#include "server/profile.h"
#include "server/purchases.h"
#include "server/tutorials.h"

namespace GameServer {
namespace {

struct ShopWorld {
    Array<Http::Shop::SCBanner> banners;
    Array<Http::Shop::SCProductItem> products;
    int recommended = 0, recommendedFromLevel = 0, recommendedLastLevel = 0;
    FIELDS(banners, products, recommended, recommendedFromLevel, recommendedLastLevel)
};

struct ShopPurchases : Purchases {
    static constexpr const char* savedAs = "shop";
    int recommendedOn = 0;  // the day
    FIELDS_BEFORE(Purchases, recommendedOn)
};

const ShopWorld& shopWorldOf(const Player& player) { return player.game->world<ShopWorld>("shop", player.language); }

Http::Shop::SCProductItem shopProductOf(const Player& player, int64_t uniq) {
    for (const auto& product : shopWorldOf(player).products)
        if (product.uniq == uniq) return player.state<ShopPurchases>().counted(player, product);
    throw Refusal{Ashgrove::Server::Define::ResCode::SHOP_FINISH, "The shop has no such product."};
}

// Once a day, at home or in the shop, while it can be bought.
std::shared_ptr<Http::Shop::SCProductItem> recommendProduct(Player& player) {
    const ShopWorld& world = shopWorldOf(player);
    // Both level bounds are inclusive: from 10 to 20, levels 10 and 20 pass. With the default
    // bounds of 0, players above level 0 stop here, before shopProductOf could refuse product 0.
    if (!player.state<Greetings>().hasOffers || player.level < world.recommendedFromLevel ||
        player.level > world.recommendedLastLevel)
        return nullptr;
    const auto product = std::make_shared<Http::Shop::SCProductItem>(shopProductOf(player, world.recommended));
    if (!canPay(player, *product)) return nullptr;
    const int today = player.game->clock.today();
    // exchange stores today and returns the day before it: with 19 stored and 20 today the call
    // goes on, and the next one finds 20 and gives nothing. The checks above come first so that a
    // player who can't pay yet doesn't lose the day.
    if (std::exchange(player.state<ShopPurchases>().recommendedOn, today) == today) return nullptr;
    return Ashgrove::Game::Shop::isLimitReached(*product) ? nullptr : product;
}

}  // namespace

void addShop(Server& server, Game& game) {
    using namespace Http::Shop;
    onHome(game, [](Player& player, HomeResponse& reply) {
        int64_t& offeredTo = player.state<Greetings>().offeredTo;
        // The order matters, since recommendProduct marks the day: it isn't called again for a
        // login that already got its offer. When it gives nothing, offeredTo stays, and the next
        // visit home tries again.
        if (offeredTo != player.loginTime && (reply.reccomend_item = recommendProduct(player)))
            offeredTo = player.loginTime;
        reply.daily_prizes = giveDailyPrizes(player);
    });
    server.on<ShopRequest>([](Player& player, const auto&, ShopResponse& reply) {
        std::vector<SCProductItem> products = offerProductsOf(player);
        for (const auto& product : shopWorldOf(player).products)
            products.push_back(player.state<ShopPurchases>().counted(player, product));
        for (const auto& product : products)
            reply.product_items.entries().push_back(std::make_shared<SCProductItem>(product));
        reply.banners = shopWorldOf(player).banners;
        if (const auto recommended = recommendProduct(player)) reply.recommend_id = int(recommended->uniq);
        reply.usr = usr(player);
        reply.igt = igt(player, {Ashgrove::Server::Define::Tutorial::INGAME_SHOP});
        reply.ofr_gch = offerGachaOf(player);
    });
    server.on<ShopBuyRequest>([](Player& player, const ShopBuyRequest& request, ShopBuyResponse& reply) {
        // Offer packs take their own way and aren't counted in ShopPurchases here.
        if (request.offer_flag == 1) {
            sellOfferPack(player, request.uniq);
        } else {
            const SCProductItem product = shopProductOf(player, request.uniq);
            player.state<ShopPurchases>().countOne(player, product, Ashgrove::Server::Define::ResCode::SHOP_OVER_LIMIT);
            sell(player, product);
        }
        reply.usr = usr(player);
    });
}

}  // namespace GameServer

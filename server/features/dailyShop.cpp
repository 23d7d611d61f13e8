#include "game/http/daily/messages.h"
#include "game/http/define/Facility.h"
#include "game/http/define/Game.h"
#include "game/http/define/ResCode.h"
#include "server/Game.h"
#include "server/Server.h"
#include "server/deeds.h"
#include "server/devils.h"
#include "server/facilities.h"
#include "server/prizes.h"
#include "server/profile.h"
#include "server/tutorials.h"

namespace GameServer {
namespace {

using DailyGood = Http::Daily::SCItem;

struct DailyShopWorld {
    int places = 0, renewalPrice = 0;
    std::vector<DailyGood> goods;
    Array<SCPrize> roulette;
    FIELDS(places, renewalPrice, goods, roulette)
};

struct DailyLineUp {
    static constexpr const char* savedAs = "daily_shop";
    Array<DailyGood> goods;
    int64_t until = 0;
    int spunOn = 0;    // the day
    int nextUniq = 1;  // never used twice, since a screen may still show an old line-up
    FIELDS(goods, until, spunOn, nextUniq)
};

const DailyShopWorld& dailyShopWorldOf(const Player& player) {
    return player.game->world<DailyShopWorld>("daily_shop");
}

StonePointer stoneOnDisplay(Player& player, int kind) {
    const auto stone = std::make_shared<Http::Magatama::SCMagatama>();
    stone->id = kind;
    stone->uniq = player.newUniq();
    stone->lv = 1;
    refresh(*stone);
    return stone;
}

// Puts something on every free place, of which a raised shop has more.
void fillPlaces(Player& player) {
    namespace Define = Ashgrove::Server::Define;
    const DailyShopWorld& world = dailyShopWorldOf(player);
    DailyLineUp& lineUp = player.state<DailyLineUp>();
    std::vector<DailyGood> pool = world.goods;
    std::erase_if(pool, [&](const DailyGood& good) {
        return std::ranges::any_of(
            lineUp.goods, [&](const DailyGood& shown) { return shown.type == good.type && shown.id == good.id; });
    });
    const size_t places = size_t(world.places + facilityBonus(player, Define::Facility::DAILY_SHOP));
    while (lineUp.goods.size() < places && !pool.empty()) {
        const auto drawn = pool.begin() + player.game->roll(int(pool.size()));
        drawn->uniq = lineUp.nextUniq++;
        if (drawn->type == Define::Game::PRIZE_TYPE_MAGATAMA) drawn->mgtm = stoneOnDisplay(player, drawn->id);
        lineUp.goods.entries().push_back(std::make_shared<DailyGood>(*drawn));
        pool.erase(drawn);
    }
}

const DailyLineUp& renewLineUp(Player& player) {
    DailyLineUp& lineUp = player.state<DailyLineUp>();
    lineUp.goods = {};
    lineUp.until = player.game->clock.tomorrow();
    fillPlaces(player);
    return lineUp;
}

void enterDailyShop(Player& player, const Http::Daily::DailyShopRequest&, Http::Daily::DailyShopResponse& reply) {
    namespace Define = Ashgrove::Server::Define;
    Game& game = *player.game;
    const DailyShopWorld& world = dailyShopWorldOf(player);
    DailyLineUp& lineUp = player.state<DailyLineUp>();
    if (lineUp.until <= game.clock.now())
        renewLineUp(player);
    else
        fillPlaces(player);
    reply.get_prize_idx = -1;
    if (std::exchange(lineUp.spunOn, game.clock.today()) != game.clock.today()) {
        reply.prizes = world.roulette;
        reply.get_prize_idx = game.roll(int(world.roulette.size()));
        give(player, *world.roulette[size_t(reply.get_prize_idx)]);
    }
    reply.items = lineUp.goods;
    reply.update_ts = lineUp.until;
    reply.update_price = world.renewalPrice;
    reply.resource = resource(player);
    reply.facility = facilityOf(player, Define::Facility::DAILY_SHOP);
    reply.igt = igt(player, {Define::Tutorial::INGAME_DAILY_SHOP});
}

void sellDailyGood(Player& player, const Http::Daily::DailyShopBuyRequest& request, Http::Response&) {
    using namespace Ashgrove::Server::Define::ResCode;
    const DailyLineUp& lineUp = player.state<DailyLineUp>();
    const auto good = lineUp.goods.find(&DailyGood::uniq, request.uniq);
    if (!good || lineUp.until <= player.game->clock.now())
        throw Refusal{DAILY_SHOP_NOT_PRODUCT_CAN_PURCHASE, "It isn't in today's line-up."};
    if (std::exchange(good->is_bought, true)) throw Refusal{DAILY_SHOP_PURCHASED, "It has been bought."};
    take(player, macca(good->price));
    // The one on display can't wait among the presents.
    if (good->mgtm && !hasRoom(player, *good)) throw Refusal{PRESENT_CANNOT_RECV_FULL, "There is no room for it."};
    if (const StonePointer stone = give(player, *good).mgtm) {  // the very one that was shown
        player.newStones.erase(stone->uniq);
        *stone = *good->mgtm;
        player.newStones.insert(stone->uniq);
    }
    note(player, Deed::bought);
}

}  // namespace

bool isWheelDue(const Player& player) { return player.state<DailyLineUp>().spunOn != player.game->clock.today(); }

void addDailyShop(Server& server, Game&) {
    using namespace Http::Daily;
    server.on<DailyShopRequest>(enterDailyShop);
    server.on<DailyShopBuyRequest>(sellDailyGood);
    server.on<DailyShopUpdateRequest>([](Player& player, const auto&, DailyShopUpdateResponse& reply) {
        take(player, cp(dailyShopWorldOf(player).renewalPrice));
        const DailyLineUp& lineUp = renewLineUp(player);
        reply.items = lineUp.goods;
        reply.update_ts = lineUp.until;
    });
}

}  // namespace GameServer

#include "server/society.h"
#include "game/features/shop/limits.h"
#include "game/http/define/Item.h"
#include "game/http/define/ResCode.h"
#include "game/http/society/messages.h"
#include "server/Game.h"
#include "server/Server.h"
#include "server/deeds.h"
#include "server/prizes.h"
#include "server/profile.h"
#include "server/purchases.h"

namespace GameServer {
namespace {

using Http::Shop::SCProductItem;
using Http::Society::SCSocietyRankup;

struct SocietyWorld {
    Array<SCSocietyRankup> ladder;  // what each rank takes and brings, from the first
    Array<SCProductItem> goods;
    FIELDS(ladder, goods)
};

struct FameExchanges {
    static constexpr const char* savedAs = "fame exchanges";
    std::map<int64_t, Purchases::Period> byGood;
    FIELDS(byGood)
};

const SocietyWorld& societyOf(const Player& player) {
    return player.game->world<SocietyWorld>("society", player.language);
}

Array<SCProductItem> fameGoodsFor(const Player& player) {
    Array<SCProductItem> goods;
    const auto& periods = player.state<FameExchanges>().byGood;
    for (SCProductItem good : societyOf(player).goods) {
        const auto period = periods.find(good.uniq);
        if (period != periods.end() && period->second.end > player.game->clock.now()) {
            good.now_buy_num = period->second.count;
            good.restriction_ts = period->second.end;
        }
        goods.entries().push_back(std::make_shared<SCProductItem>(good));
    }
    return goods;
}

void exchangeFame(Player& player, int64_t uniq) {
    namespace Code = Ashgrove::Server::Define::ResCode;
    const auto goods = fameGoodsFor(player);
    const auto found = std::ranges::find(goods, uniq, &SCProductItem::uniq);
    if (found == goods.end()) throw Refusal{Code::DATA_NOT_EXIST, "There is no such good."};
    const SCProductItem& good = *found;
    if (Ashgrove::Game::Shop::isLimitReached(good)) throw Refusal{Code::TRADESHOP_CANNOT_LIMIT, "No more for now."};
    take(player, item(Ashgrove::Server::Define::Item::FAME, good.price));
    give(player, good.prizes);
    note(player, Deed::bought);
    if (!good.is_buy_limit) return;
    const int64_t end = good.now_buy_num > 0 ? good.restriction_ts : periodEndOf(player.game->clock, good);
    player.state<FameExchanges>().byGood[uniq] = {good.now_buy_num + 1, end};
}

}  // namespace

bool canRise(const Player& player) {
    const auto& ladder = societyOf(player).ladder;
    return size_t(player.rank) < ladder.size() && player.fame >= ladder[size_t(player.rank)]->need_fame;
}

void addSociety(Server& server, Game& game) {
    using namespace Http::Society;
    namespace Code = Ashgrove::Server::Define::ResCode;

    server.on<SocietyRequest>([](Player& player, const auto&, SocietyResponse& reply) {
        note(player, Deed::societyVisited);
        reply.is_clear_mission = waitingMissionPrizes(player) > 0;
        reply.is_rankup = canRise(player);
    });
    server.on<SocietyRankupRequest>([&game](Player& player, const auto&, SocietyRankupResponse& reply) {
        reply.total_fame = player.fame;
        reply.current_rank = player.rank;
        for (SCSocietyRankup rung : societyOf(player).ladder) {
            const Rank& rank = ranks(game, player.language).at(size_t(rung.id - 1));
            rung.name = rank.name;
            rung.short_name = rank.letters;
            reply.rank_data.entries().push_back(std::make_shared<SCSocietyRankup>(rung));
        }
    });
    server.on<SocietyRankupExecRequest>([](Player& player, const auto&, SocietyRankupExecResponse& reply) {
        const auto& ladder = societyOf(player).ladder;
        if (size_t(player.rank) >= ladder.size()) throw Refusal{Code::SOCIETY_ALREADY_HIGHEST_RANK, "The top."};
        if (!canRise(player)) throw Refusal{Code::SOCIETY_NOT_HAVE_ENOUGH_FAME_POINTS, "Too little fame."};
        give(player, ladder[size_t(player.rank)]->prizes);
        reply.current_rank = ++player.rank;
        note(player, Deed::rankRisen);
    });

    const auto showGoods = [](Player& player, const auto&, SocietyExchangeResponse& reply) {
        reply.exchange_list = fameGoodsFor(player);
        reply.fame = player.fame;
    };
    server.on<SocietyExchangeRequest>(showGoods);
    server.on<SocietyExchangeExecRequest>([=](Player& player, const auto& request, SocietyExchangeResponse& reply) {
        exchangeFame(player, request.uniq);
        showGoods(player, request, reply);
    });
}

}  // namespace GameServer

/*
 * Raises players through the society's ranks and exchanges their fame for goods. The rank is also
 * the index of the next rung in the ladder, so a rank equal to the ladder's size is the top. Ranks
 * are measured by fame held and spent together, while the exchange shows only what is held. Both
 * exchange requests answer through listFameGoods, so a purchase replies with the state after it.
 */
#include "server/society.h"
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

struct FameExchanges : Purchases {
    static constexpr const char* savedAs = "fame exchanges";
};

const SocietyWorld& societyOf(const Player& player) {
    return player.game->world<SocietyWorld>("society", player.language);
}

void listFameGoods(Player& player, Http::Society::SocietyExchangeResponse& reply) {
    reply.exchange_list = player.state<FameExchanges>().counted(player, societyOf(player).goods);
    reply.fame = player.fame;
}

void exchangeFame(Player& player, int64_t uniq) {
    namespace Code = Ashgrove::Server::Define::ResCode;
    const auto good = societyOf(player).goods.find(&SCProductItem::uniq, uniq);
    if (!good) throw Refusal{Code::DATA_NOT_EXIST, "There is no such good."};
    player.state<FameExchanges>().countOne(player, *good, Code::TRADESHOP_CANNOT_LIMIT);
    sell(player, *good);
}

// Ranks go by all that was ever earned, so what is spent puts none off.
int fameEverEarned(const Player& player) { return player.fame + tally(player, Deed::fameSpent); }

}  // namespace

// The size is checked first, because at the top there is no rung to read. At rank 2 the third
// rung, ladder[2], counts: if it needs 300, then 100 held and 250 spent are enough.
bool canRise(const Player& player) {
    const auto& ladder = societyOf(player).ladder;
    return size_t(player.rank) < ladder.size() && fameEverEarned(player) >= ladder[size_t(player.rank)]->need_fame;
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
        reply.total_fame = fameEverEarned(player);
        reply.current_rank = player.rank;
        // Each rung is copied, since the names are filled in and the ladder is shared world data.
        // Rung ids start at 1, so rung 1 takes the rank at index 0.
        for (SCSocietyRankup rung : societyOf(player).ladder) {
            const Rank& rank = ranks(game, player.language).at(size_t(rung.id - 1));
            rung.name = rank.name;
            rung.short_name = rank.letters;
            reply.rank_data.entries().push_back(std::make_shared<SCSocietyRankup>(rung));
        }
    });
    server.on<SocietyRankupExecRequest>([](Player& player, const auto&, SocietyRankupExecResponse& reply) {
        const auto& ladder = societyOf(player).ladder;
        // canRise is false at the top too, so this has to come first for the player to get the
        // right refusal.
        if (size_t(player.rank) >= ladder.size()) throw Refusal{Code::SOCIETY_ALREADY_HIGHEST_RANK, "The top."};
        if (!canRise(player)) throw Refusal{Code::SOCIETY_NOT_HAVE_ENOUGH_FAME_POINTS, "Too little fame."};
        // The prizes are read before the rank goes up: from rank 2 the player gets those of
        // ladder[2] and is then rank 3. One request climbs one rung, however much fame there is.
        give(player, ladder[size_t(player.rank)]->prizes);
        reply.current_rank = ++player.rank;
        note(player, Deed::rankRisen);
    });

    server.on<SocietyExchangeRequest>(
        [](Player& player, const auto&, SocietyExchangeResponse& reply) { listFameGoods(player, reply); });
    server.on<SocietyExchangeExecRequest>([](Player& player, const auto& request, SocietyExchangeResponse& reply) {
        exchangeFame(player, request.uniq);
        listFameGoods(player, reply);
    });
}

}  // namespace GameServer

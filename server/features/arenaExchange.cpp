/*
 * Sells the goods of the arena's exchange. Both requests enter the arena first and end in
 * listArenaGoods, so the answer to a purchase already shows the new counts and coins.
 */
#include "game/http/define/ResCode.h"
#include "game/http/pvp/messages.h"
#include "server/Server.h"
#include "server/arena.h"
#include "server/purchases.h"

namespace GameServer {
namespace {

// A type of its own gives these counts their own saved state, apart from other Purchases.
struct ArenaPurchases : Purchases {
    static constexpr const char* savedAs = "arena exchange";
};

void listArenaGoods(Player& player, Http::Pvp::PvpExchangeResponse& reply) {
    reply.item_list = player.state<ArenaPurchases>().counted(player, Arena::worldOf(player).exchange);
    reply.pvp_coin = player.arenaCoins;
}

}  // namespace

void addArenaExchange(Server& server, Game&) {
    using namespace Http::Pvp;
    namespace Code = Ashgrove::Server::Define::ResCode;
    server.on<PvpExchangeRequest>([](Player& player, const auto&, PvpExchangeResponse& reply) {
        Arena::enter(player);
        listArenaGoods(player, reply);
    });
    server.on<PvpExchangeExecRequest>([](Player& player, const auto& request, PvpExchangeExecResponse& reply) {
        Arena::enter(player);
        // Looked up in the world's list by uniq, so what is sold comes from there and the request
        // only picks the line.
        const auto good = Arena::worldOf(player).exchange.find(&Http::Shop::SCProductItem::uniq, request.uniq);
        if (!good) throw Refusal{Code::SHOP_FINISH, "The exchange has no such line."};
        player.state<ArenaPurchases>().countOne(player, *good, Code::SHOP_OVER_LIMIT);
        sell(player, *good);
        listArenaGoods(player, reply);
    });
}

}  // namespace GameServer

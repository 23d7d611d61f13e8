#include "game/features/devilsale/rules.h"
#include "game/http/define/Item.h"
#include "game/http/define/LockMenu.h"
#include "game/http/define/ResCode.h"
#include "game/http/define/Tutorial.h"
#include "game/http/devilsale/messages.h"
#include "server/Game.h"
#include "server/Server.h"
#include "server/deeds.h"
#include "server/devils.h"
#include "server/prizes.h"
#include "server/stock.h"
#include "server/tutorials.h"

namespace GameServer {

namespace Selling {
namespace {

using namespace Ashgrove::Http::DevilSale;
using namespace Ashgrove::Game::DevilSale;
namespace Define = Ashgrove::Server::Define;

void open(Player& player, const DevilSaleRequest&, DevilSaleResponse& reply) {
    const auto balance = [&](int id) { return std::make_shared<Http::Item::SCItem>(id, owned(player, item(id, 0))); };
    fillStock(player, reply);
    reply.money = balance(Define::Item::GOLD);
    reply.ticket = balance(Define::Item::PICTURES_TICKET);
    reply.igt = igt(player, {Define::Tutorial::INGAME_DEVIL_SELL});
}

void sell(Player& player, const DevilSaleExecRequest& request, DevilSaleExecResponse& reply) {
    if (player.locks.contains(Define::LockMenu::FACILITY_BUILDUP_CARD_SELL))
        throw Refusal{Code::FACILITY_LOCK, "The sale isn't open yet."};
    const auto devils = ownDevils(player, request.devils);
    if (!SellCheck(devils, dutiesOf(player))) throw Refusal{Code::CARD_CANNOT_SELL, "These can't be sold."};

    const auto [gold, ticket] = priceOf(devils);
    for (const DevilPointer& devil : devils) {
        removeDevil(player, devil->uniq);
        note(player, Deed::devilSold, devil->id);
    }
    for (const SCPrize& prize : {macca(gold), item(Define::Item::PICTURES_TICKET, ticket)}) {
        if (prize.num == 0) continue;
        give(player, prize);
        reply.item.entries().push_back(std::make_shared<Http::Prize::SCPrizeText>(prize, ""));
    }
}

}  // namespace
}  // namespace Selling

void addDevilSale(Server& server, Game&) {
    server.on<Http::DevilSale::DevilSaleRequest>(Selling::open);
    server.on<Http::DevilSale::DevilSaleExecRequest>(Selling::sell);
}

}  // namespace GameServer

/*
 * Fills the reply about the player's devil box: the devils in it, and which of them are busy in
 * parties, in defence or elsewhere. dutiesOf runs the same filling on a reply of its own, so that
 * a devil's duties on the server rest on the lists that fillStock makes for a screen.
 */
#include "server/stock.h"

#include "game/http/define/LockMenu.h"
#include "server/devils.h"
#include "server/items.h"

namespace GameServer {

void fillStock(const Player& player, Http::Devil::StockResponse& reply) {
    auto stock = player.devils.present();
    // Read from the reply itself, so the caller has to set it first; an id that nobody lent is
    // skipped.
    for (const int64_t uniq : reply.tut_ingr_devils)
        if (const auto lent = player.lent.find(&Http::Devil::SCDevil::uniq, uniq)) {
            stock.push_back(lent);
            reply.lent_devils.entries().push_back(uniq);
        }
    reply.stock = Array<Http::Devil::SCDevil>(std::move(stock));
    reply.devil_max = player.devilRoom;
    reply.parties = devilsInParties(player);
    reply.dungeon_parties = devilsInDungeon(player);
    if (!player.locks.contains(Ashgrove::Server::Define::LockMenu::PVP))
        for (const auto& devil : membersOf(player, player.defence))
            reply.defence_parties.entries().push_back(devil->uniq);
    // A 0 is no devil's id here and is left out.
    for (const int64_t uniq : player.dispatched)
        if (uniq != 0) reply.dispatch_devils.entries().push_back(uniq);
    reply.helper = player.helper;
    reply.devil_item = devilItems(player);
}

Ashgrove::Game::Devil::Duties dutiesOf(const Player& player) {
    Http::Devil::StockResponse stock;
    fillStock(player, stock);
    return Ashgrove::Game::Devil::Duties::of(stock);
}

}  // namespace GameServer

#pragma once

#include "framework/common/Array.h"
#include "game/common/words.h"
#include "game/http/prize/records.h"

// What screens do with the prizes of a reply. Whoever gets it counts them at once; a dialog only shows.
//
//     PlayerInfo::Model::take(reply->usr);      or, of a reply without balances, Prize::credit(reply->prizes);
//     devilBox().expect(reply->prizes);
//     co_await showPrizes(reply->prizes);
namespace Ashgrove {

// Lists them in a dialog until the player closes it, and changes no balance. With neither prizes nor a title it ends at
// once.
Routine showPrizes(ZORNFW::Common::Array<Http::Prize::SCPrize> prizes, std::string title = {});
Routine showPrizes(ZORNFW::Common::Array<Http::Prize::SCPrizeText> prizes, std::string title = {});

}  // namespace Ashgrove

namespace Ashgrove::Game::Prize {

// Adds to the player's record what it counts: CP, macca, magnetite, fame, tickets, recovery items, stamina, and devils
// for which the box has room.
void credit(const Http::Prize::SCPrize& prize);
template <std::derived_from<Http::Prize::SCPrize> Kind>
void credit(const ZORNFW::Common::Array<Kind>& prizes) {
    for (const Http::Prize::SCPrize& prize : prizes) credit(prize);
}

// Warns that stones that are won will be sold, or that devils will go to the present box; empty while there is room for
// both.
std::string boxFullText(bool is_magatama_max, bool is_card_max);

}  // namespace Ashgrove::Game::Prize

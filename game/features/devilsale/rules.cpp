/*
 * Works out what devils fetch from a table of grade bands, and which duties stand against a sale.
 * A selection's price is the sum of its devils' prices. refusals looks at a whole selection and
 * gathers every reason, while refusal stops at the first one for a single devil; both get their
 * text keys from keyOf.
 */
#include "game/features/devilsale/rules.h"

#include <algorithm>

namespace Ashgrove::Game::DevilSale {
namespace {

using Devil::Duty;

std::string keyOf(Duty duty) {
    if (duty == Duty::Lock) return "devil_sale_ng_lock";
    if (duty == Duty::Helper) return "devil_sale_ng_coop";
    // Whatever isn't named above gets the defence key, so a further duty needs a line of its own.
    return duty == Duty::Dungeon ? "devil_sale_ng_dungeon" : "devil_sale_ng_defence";
}

}  // namespace

Price priceOf(const SCDevil& devil, const Common::Context::Master& master) {
    const auto& table = master.devil_sale_data;
    const auto& kind = master.devil.find(devil.id);
    if (!table || !kind) return {};
    for (const auto& band : table->price_tbl) {
        // Both ends belong to the band, and the first one that fits decides.
        if (kind->grade < band.grade_from || kind->grade > band.grade_to) continue;
        // Archetype 0 fetches the plain price. Any other has gold and tickets multiplied by their
        // own rates: 100 gold at a rate of 3 gives 300.
        if (devil.arc == 0) return {band.money_price, band.ticket_num};
        return {band.money_price * table->prem_rate_money, band.ticket_num * table->prem_rate_ticket};
    }
    return {};
}

Price priceOf(const std::vector<DevilRef>& devils, const Common::Context::Master& master) {
    Price total;
    for (const DevilRef& devil : devils) {
        const Price price = priceOf(*devil, master);
        total.gold += price.gold;
        total.ticket += price.ticket;
    }
    return total;
}

std::vector<std::string> refusals(const std::vector<DevilRef>& devils, const Devil::Duties& duties) {
    std::vector<std::string> keys;
    // This order is also that of the keys. It differs from the one in refusal: for a devil that is
    // both helper and in a dungeon, helper comes first here, but a tap tells of the dungeon.
    for (const Duty duty : {Duty::Lock, Duty::Helper, Duty::Dungeon, Duty::Defence})
        if (std::ranges::any_of(devils, [&](const DevilRef& devil) { return duties.has(*devil, duty); }))
            keys.push_back(keyOf(duty));
    return keys;
}

std::string refusal(const SCDevil& devil, const Devil::Duties& duties) {
    const auto duty = duties.first(devil, {Duty::Lock, Duty::Dungeon, Duty::Helper, Duty::Defence});
    return duty ? keyOf(*duty) : std::string();
}

}  // namespace Ashgrove::Game::DevilSale

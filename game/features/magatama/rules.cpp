/*
 * Answers what a stone is worth, whether it can still rise, and what work on it costs. Prices::at
 * takes the discounts that run at one moment out of the server's terms, and the price methods
 * apply them to rows of the master tables. A Prices that is kept doesn't notice when an event
 * ends, so it has to be made anew for a later time.
 */
#include "game/features/magatama/rules.h"

#include "game/common/numbers/Number.h"
#include "game/http/define/Game.h"
#include "game/http/master/growth.h"
#include "game/http/master/master.h"

namespace Ashgrove::Game::Magatama {

namespace {

std::optional<int> runningDiscount(const MagatamaResponse& terms, int type, int64_t time) {
    // The first notice that fits wins, and one that ends exactly at this time is already over.
    for (const auto& notice : terms.notifications)
        if (notice.type == type && notice.is_active && notice.end_ts > time) return notice.value;
    return {};
}

}  // namespace

int rarityOf(const SCMagatama& stone) { return stone.BD() ? stone.BD()->rarity : 0; }

bool isAtTopLevel(const SCMagatama& stone) { return stone.lv >= Common::Context::GetMagatamaMaxLevel(rarityOf(stone)); }

bool isTrueUpgrade(const SCMagatama& stone) {
    return Common::Context::IsMagatamaTrueUpgrade(rarityOf(stone), stone.lv);
}

int saleValue(const Stones& stones) {
    int sum = 0;
    // No entry may be null here.
    for (const StoneRef& stone : stones) sum += stone->prc;
    return sum;
}

Prices Prices::at(int64_t time, const MagatamaResponse& terms) {
    using namespace Server::Define::Game;
    return {.facility = terms.fac_discount,
            .removeEvent = runningDiscount(terms, NOTIFICATION_TYPE_MAGATAMA_RELEASE, time),
            .enhanceEvent = runningDiscount(terms, NOTIFICATION_TYPE_MAGATAMA_DISCOUNT, time)};
}

std::optional<int> Prices::RemoveCost(const SCMagatama& stone) const {
    // Comes before the tables, so during an event even a stone without a row is free to remove,
    // whatever the event's value.
    if (removeEvent) return 0;
    const auto& tables = Common::Context::master().magatamaParam;
    // Rows start at rarity 1. For rarity 0 the -1 turns into a huge size_t, which the range check
    // below rejects.
    const auto row = size_t(rarityOf(stone) - 1);
    if (!tables || row >= tables->remove_cost.size()) return {};
    return Utility::Number::discounted(tables->remove_cost[row], {facility});
}

std::optional<int> Prices::EnhancePrice(const SCMagatama& stone) const {
    // Zero means that there is nothing left to buy, while an empty result means that no price is
    // known.
    if (isAtTopLevel(stone)) return 0;
    const auto& tables = Common::Context::master().magatamaParam;
    // The column is the present level: a stone of rarity 3 at level 4 pays enhace_cost[2][4] for
    // its next step.
    const auto row = size_t(rarityOf(stone) - 1), level = size_t(stone.lv);
    if (!tables || row >= tables->enhace_cost.size() || level >= tables->enhace_cost[row].size()) return {};
    return Utility::Number::discounted(tables->enhace_cost[row][level], {facility, enhanceEvent.value_or(0)});
}

}  // namespace Ashgrove::Game::Magatama

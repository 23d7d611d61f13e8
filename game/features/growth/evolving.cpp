/*
 * Holds the conditions and the price for giving a devil another star. isReady decides whether a
 * devil can be a base, refuseBase puts the reason into words, and refuseMaterial and refuseOk
 * check the materials against the base and its slots.
 */
#include "game/features/growth/evolving.h"

#include "game/common/numbers/Number.h"
#include "game/http/master/growth.h"

namespace Ashgrove::Game::Growth::Evolving {

bool isReady(const SCDevil& devil) {
    return !devil.isItem && devil.rarity < TOP_RARITY && devil.lv >= Common::Context::GetDevilMaxLevel(devil.rarity);
}

std::optional<int> Cost(const Terms& terms, const DevilRef& base) {
    if (!base) return 0;
    // Rarity 0 wraps round to a huge index and so gets no price either.
    if (size_t(base->rarity - 1) >= terms.cost_tbl.size()) return {};
    // Three stars and 1000 in the third place of the table make 3000 before the discount.
    return Utility::Number::discounted(base->rarity * terms.cost_tbl[size_t(base->rarity - 1)], {terms.fac_discount});
}

Refusal refuseBase(const Duties& duties, const SCDevil& entry) {
    // Asked first, because isReady also fails at the top rarity and the player would be told that
    // the level is too low.
    if (entry.rarity >= TOP_RARITY) return "evolve_because_rarity_max";
    if (!isReady(entry)) return "evolve_because_level_not_enough";
    return refusalIfAny(duties.refusal(entry, "evolve_because_", {Duty::Dungeon}));
}

Refusal refuseMaterial(const Duties& duties, const Selection& selection, const SCDevil& entry) {
    using enum Duty;
    // Needs a chosen base; there is no check for one here.
    if (entry.rarity != selection.base->rarity) return "evolve_because_rarity";
    // An entry that already has a slot isn't refused for lack of room.
    if (selection.isFull() && selection.slotOf(entry) < 0) return "evolve_because_full";
    return refusalIfAny(duties.refusal(entry, "evolve_because_", {Dungeon, Helper, Defence, Lock}));
}

Refusal refuseOk(const Selection& selection, std::optional<int> cost, int macca) {
    if (!selection.base) return "evolve_select_base";
    if (!selection.isFull()) return "evolve_select_ingr";
    if (selection.hasLocked()) return "evolve_ingr_locked";
    // Must stay before the next test, which reads the cost.
    if (!cost) return "buildup_no_price";
    if (macca < *cost) return "evolve_money_short";
    return {};
}

}  // namespace Ashgrove::Game::Growth::Evolving

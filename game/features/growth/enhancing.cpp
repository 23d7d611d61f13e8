/*
 * Computes the experience and price of feeding a base, says why a choice is refused, and can
 * choose the materials itself. PlusExp is the measure for the rest: reachesTop compares it with
 * what the base still lacks, and pickMaterials asks that before each addition. For the automatic
 * choice leastMissed ranks the entries and isSpare drops those too good or too busy to be given
 * away. Everything is worked out from the selection passed in, which pickMaterials alone changes.
 */
#include "game/features/growth/enhancing.h"

#include <map>

#include "game/common/numbers/Number.h"
#include "game/http/master/growth.h"

namespace Ashgrove::Game::Growth::Enhancing {
namespace {

// These bind the automatic choice alone; refuseMaterial doesn't ask for rarity or grade.
constexpr int mostPickedRarity = 2, mostPickedGrade = 49;

// A rarity of 0 wraps round to a huge index, so this one test covers both ends of the table.
bool reaches(const Http::Array<int>& table, int rarity) { return size_t(rarity - 1) < table.size(); }

int raceOf(const SCDevil& devil) { return devil.BD() ? devil.BD()->race : 0; }

int expToTop(const SCDevil& base) {
    // A base at or past the floor of its top level lacks 0, not less.
    return std::max(Common::Context::GetExpFloor(Common::Context::GetDevilMaxLevel(base.rarity)) - base.exp, 0);
}

bool isSpare(const Duties& duties, const SCDevil& entry, const Selection& selection) {
    using enum Duty;
    if (!entry.isItem && entry.rarity > mostPickedRarity) return false;
    const auto& kind = entry.BD();
    if (!kind || selection.isBase(entry) || (!entry.isItem && kind->grade > mostPickedGrade)) return false;
    // Relatives of the base, by org_id, are left for the player to choose by hand.
    if (selection.base->BD() && kind->org_id == selection.base->BD()->org_id) return false;
    // Party counts here but not in refuseMaterial: a party member can be fed by hand, yet is not
    // picked.
    return !duties.first(entry, {Lock, Helper, Dungeon, Defence, Party});
}

// Pieces first; then by level, by how far the race is from the base's, by rarity, kind and age.
using Rank = std::tuple<bool, int, int, int, int, int64_t>;

// As many as there are slots. Most entries are passed over by their level, before anything is looked up.
std::multimap<Rank, DevilRef> leastMissed(const Duties& duties, const Devils& entries, const Selection& selection) {
    // Needs a base and at least one slot, since the limit is read from the last entry kept;
    // pickMaterials checks both.
    const int race = raceOf(*selection.base);
    std::multimap<Rank, DevilRef> least;
    std::optional<Rank> limit;
    for (size_t place = 0; place < entries.size(); ++place) {
        const DevilRef& entry = entries[place];
        if (!entry) continue;
        // The race distance starts at 0, the least it can be. If even this rank isn't below the
        // limit, the true one can't be either, and no kind needs to be looked up.
        Rank rank{!entry->isItem, entry->lv, 0, entry->rarity, entry->id, entry->uniq};
        if (limit && rank >= *limit) continue;
        std::get<2>(rank) = std::abs(raceOf(*entry) - race);
        if ((limit && rank >= *limit) || !isSpare(duties, *entry, selection)) continue;
        least.emplace(rank, entry);
        // One more than fits has been put in, so the worst goes, and the worst of those left
        // becomes the limit.
        if (least.size() > selection.slots.size()) least.erase(std::prev(least.end()));
        if (least.size() == selection.slots.size()) limit = least.rbegin()->first;
    }
    return least;
}

}  // namespace

int PlusExp(const Terms& terms, const Stock& stock, const Selection& selection) {
    if (!selection.base) return 0;
    // The sum is rounded at every step, so it must be made in the order of the box, whatever the order of the slots.
    std::multimap<int, DevilRef> devils;
    // A multimap, so that devils with the same index are all counted.
    for (const DevilRef& devil : selection.devils()) devils.emplace(indexOf(terms.stock, devil->uniq), devil);
    float sum = 0;
    for (const auto& [place, devil] : devils) {
        // Such a devil adds nothing here, while Cost gives no price at all for it.
        if (!reaches(terms.rare_tbl, devil->rarity)) continue;
        // lv_bns counts in thousandths for each level above the first, race_bns in hundredths.
        // With 100 in the table, level 11, lv_bns 50, the base's race and race_bns 50 this gives
        // 100 * 1.5 * 1.5 = 225.
        const float byLevel = float(devil->lv - 1) * (float(terms.lv_bns) * 0.001f) + 1;
        const float byRace = raceOf(*devil) == raceOf(*selection.base) ? float(terms.race_bns) * 0.01f + 1 : 1;
        sum += float(terms.rare_tbl[size_t(devil->rarity - 1)]) * byLevel * byRace;
    }
    // The devils' sum is cut off before the items come in, so item values are added whole.
    int total = int(sum);
    for (const DevilRef& slot : selection.slots)
        if (const auto* item = slot && slot->isItem ? stock.item(slot->itemId) : nullptr) total += item->value;
    return std::min(total, expToTop(*selection.base));
}

bool reachesTop(const Terms& terms, const Stock& stock, const Selection& selection) {
    // PlusExp is capped at the same amount, so this is in effect equality. A base that lacks
    // nothing counts as there even with empty slots.
    return selection.base && PlusExp(terms, stock, selection) >= expToTop(*selection.base);
}

std::optional<int> Cost(const Terms& terms, const Selection& selection) {
    // 0 means nothing to pay yet; an empty result means that no price can be told, which refuseOk
    // reports.
    if (!selection.base) return 0;
    const SCDevil& base = *selection.base;
    if (!reaches(terms.cost_tbl, base.rarity)) return {};
    for (const DevilRef& devil : selection.devils())
        if (!reaches(terms.rare_tbl, devil->rarity)) return {};
    // A base of level 10 with 3 materials and 20 in the table costs 600 before the discount.
    return Utility::Number::discounted(base.lv * selection.count() * terms.cost_tbl[size_t(base.rarity - 1)],
                                       {terms.fac_discount});
}

Refusal refuseBase(const Duties& duties, const SCDevil& entry) {
    // The empty text still refuses, only without a message, unlike an empty Refusal.
    if (entry.isItem) return "";
    if (entry.lv >= Common::Context::GetDevilMaxLevel(entry.rarity)) return "enhance_because_level_max";
    return refusalIfAny(duties.refusal(entry, "enhance_because_", {Duty::Dungeon}));
}

Refusal refuseMaterial(const Duties& duties, const SCDevil& entry) {
    using enum Duty;
    return refusalIfAny(duties.refusal(entry, "enhance_because_", {Dungeon, Helper, Defence, Lock}));
}

Refusal refuseOk(const Selection& selection, std::optional<int> cost, int macca) {
    if (!selection.base) return "enhance_select_base";
    if (selection.count() == 0) return "enhance_select_ingredient";
    // Must come before the comparison with macca, which reads the cost.
    if (!cost) return "buildup_no_price";
    if (macca < *cost) return "enhance_money_not_enough";
    if (selection.hasLocked()) return "enhance_devil_locked";
    return {};
}

void pickMaterials(const Terms& terms, const Stock& stock, const Devils& entries, Selection& selection) {
    // The old choice goes even when nothing can be picked afterwards.
    std::ranges::fill(selection.slots, nullptr);
    if (!selection.base || selection.slots.empty()) return;
    for (const auto& [rank, entry] : leastMissed(stock.duties, entries, selection)) {
        // An item may fill several slots, as far as its stock goes; a devil fills one.
        for (int left = entry->isItem ? stock.rest(*entry, selection) : 1; left > 0; --left) {
            // Asked before each addition, so nothing is added once the top level is reached.
            if (selection.isFull() || reachesTop(terms, stock, selection)) return;
            selection.add(entry);
        }
    }
}

}  // namespace Ashgrove::Game::Growth::Enhancing

/*
 * Changes the slots of a party record in place and refuses a change that would put two devils of
 * one kind side by side. The new devil is written first, then tested with hasTwins, and taken out
 * again if it fails.
 */
#include "game/features/pvp/defence.h"

#include <set>

namespace Ashgrove::Game::Pvp {

bool hasTwins(const std::vector<DevilRef>& devils) {
    std::set<int> kinds;
    return std::ranges::any_of(devils, [&](const DevilRef& devil) { return devil && !kinds.insert(devil->id).second; });
}

bool putIntoDefence(Http::Party::SCParty& party, int slot, int64_t uniq, const Devils& box) {
    if (uniq == 0 || slot < 0 || slot >= Party::slotCount) return true;
    std::vector<int64_t>& slots = party.devils.entries();
    // Must come before the reference below is taken, since growing the vector can move its
    // elements.
    if (slots.size() < Party::slotCount) slots.resize(Party::slotCount);
    int64_t& chosen = slots[size_t(slot)];
    if (const auto place = std::ranges::find(slots, uniq); place != slots.end()) {
        // With slots that start 7, 9, putting 9 into slot 0 gives 9, 7, while putting 7 there
        // clears it. Neither adds a member, so no test for twins is needed.
        chosen == uniq ? void(chosen = 0) : std::swap(*place, chosen);
        return true;
    }
    const int64_t before = std::exchange(chosen, uniq);
    std::vector<DevilRef> members;
    for (const int64_t member : slots)
        if (const int index = indexOf(box, member); index >= 0) members.push_back(box[size_t(index)]);
    if (!hasTwins(members)) return true;
    chosen = before;
    return false;
}

}  // namespace Ashgrove::Game::Pvp

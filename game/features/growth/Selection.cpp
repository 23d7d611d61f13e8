/*
 * Keeps the rules for what lies in the slots and what is left to put there. A selection only
 * points to entries; the counts of items are in Stock and stay untouched until spend, so rest
 * works out what is free from both. feeding turns the slots into the message's fields, and
 * materials and spend build on it, so all three need a base.
 */
#include "game/features/growth/Selection.h"

#include "game/features/devillist/DevilBox.h"

namespace Ashgrove::Game::Growth {
namespace {

// The kinds are compared first, because a piece has no uniq and must not match a devil by it.
bool isSameEntry(const DevilRef& slot, const SCDevil& entry) {
    return slot && slot->isItem == entry.isItem &&
           (entry.isItem ? slot->itemId == entry.itemId : slot->uniq == entry.uniq);
}

}  // namespace

// Searches from the end, and gives -1 when nothing matches or there are no slots.
int Selection::slotOf(const SCDevil& entry) const {
    int slot = int(slots.size()) - 1;
    while (slot >= 0 && !isSameEntry(slots[size_t(slot)], entry)) --slot;
    return slot;
}

// Five slots with two empty ones give 3.
int Selection::count() const { return int(slots.size()) - int(std::ranges::count(slots, DevilRef())); }

int Selection::piecesOf(int itemId) const {
    return int(std::ranges::count_if(
        slots, [&](const DevilRef& slot) { return slot && slot->isItem && slot->itemId == itemId; }));
}

bool Selection::hasLocked() const {
    return std::ranges::any_of(slots, [](const DevilRef& slot) { return slot && slot->is_lck; });
}

// Empty slots don't count against it, but a missing base or any item piece does.
bool Selection::isAmong(const Http::Array<int64_t>& uniqs) const {
    const auto isIn = [&](const DevilRef& devil) {
        return !devil || (!devil->isItem && std::ranges::count(uniqs, devil->uniq) > 0);
    };
    return base && isIn(base) && std::ranges::all_of(slots, isIn);
}

void Selection::add(const DevilRef& material) {
    if (const auto free = std::ranges::find(slots, DevilRef()); free != slots.end()) *free = material;
}

std::vector<DevilRef> Selection::devils() const {
    std::vector<DevilRef> devils = slots;
    std::erase_if(devils, [](const DevilRef& slot) { return !slot || slot->isItem; });
    return devils;
}

// Slots with item 7, devil A, item 4 and item 7 give A, 7, 7, 4: items follow in the order in
// which each first appears.
std::vector<DevilRef> Selection::materials() const {
    std::vector<DevilRef> all = devils();
    for (const int itemId : feeding().devil_item_id)
        for (const DevilRef& slot : slots)
            if (slot && slot->isItem && slot->itemId == itemId) all.push_back(slot);
    return all;
}

Devils Selection::listedWith(std::vector<DevilRef> items, std::vector<DevilRef> others) const {
    std::vector<DevilRef> chosen = devils();
    if (base) chosen.insert(chosen.begin(), base);
    // What the filter still shows keeps its place there; only chosen devils that it hides are
    // added, the base first, so they can still be tapped.
    std::erase_if(chosen, [&](const DevilRef& devil) { return std::ranges::find(others, devil) != others.end(); });
    items.insert(items.end(), chosen.begin(), chosen.end());
    others.insert(others.begin(), items.begin(), items.end());
    return Devils(std::move(others));
}

// Ids and numbers run in parallel. Slots with item 7, devil A, item 4 and item 7 give ids 7, 4
// with numbers 2, 1, and A as the only devil.
Http::Growth::Feeding Selection::feeding(bool withZeros) const {
    Http::Growth::Feeding fields;
    fields.base_devil = base->uniq;
    auto &ids = fields.devil_item_id.entries(), &numbers = fields.devil_item_num.entries();
    for (const DevilRef& slot : slots) {
        if (!slot) continue;
        if (!slot->isItem) {
            fields.ingredient_devils.entries().push_back(slot->uniq);
        } else if (const auto known = std::ranges::find(ids, slot->itemId); known != ids.end()) {
            ++numbers[size_t(known - ids.begin())];
        } else {
            ids.push_back(slot->itemId);
            numbers.push_back(1);
        }
    }
    // Only lengthens, since there is at most one devil for each slot: A in four slots becomes A,
    // 0, 0, 0.
    if (withZeros) fields.ingredient_devils.entries().resize(slots.size());
    return fields;
}

Stock::Stock(const Http::Devil::StockResponse& reply, int itemType) : duties(Duties::of(reply)) {
    for (const SCDevilItem& item : reply.devil_item)
        if (item.num > 0 && item.devil_item_type == itemType) items_.push_back(item);
}

const SCDevilItem* Stock::item(int itemId) const {
    const auto found = std::ranges::find(items_, itemId, &SCDevilItem::id);
    return found == items_.end() ? nullptr : &*found;
}

std::vector<DevilRef> Stock::itemEntries() const {
    std::vector<DevilRef> entries;
    for (const SCDevilItem& item : items_) entries.push_back(std::make_shared<SCDevil>(item));
    return entries;
}

// With 3 held and two slots counted, 1 is left. An item that isn't held gives 0, and the result
// never falls below that.
int Stock::rest(const SCDevil& entry, const Selection& selection) const {
    const SCDevilItem* held = item(entry.itemId);
    const auto used = std::ranges::count_if(selection.slots, [&](const DevilRef& slot) {
        return slot && (slot->isItem ? slot->itemId == entry.itemId : slot->id == entry.id);
    });
    return std::max((held ? held->num : 0) - int(used), 0);
}

void Stock::spend(const Selection& spent) {
    for (SCDevilItem& item : items_) item.num -= spent.piecesOf(item.id);
    // Used-up items are dropped, so item finds none and the list no longer has an entry for them.
    std::erase_if(items_, [](const SCDevilItem& item) { return item.num <= 0; });
    devilBox().RemoveOwnDevils(spent.feeding().ingredient_devils.entries());
}

}  // namespace Ashgrove::Game::Growth

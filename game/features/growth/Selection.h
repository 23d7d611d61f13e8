#pragma once

#include <optional>

#include "game/features/devil/Duties.h"
#include "game/http/growth/messages.h"

namespace Ashgrove::Game::Growth {

using Devil::Duties;
using Devil::Duty;
using Http::Item::SCDevilItem;

// The key of the text that says why not, which may be empty; none when nothing speaks against it.
using Refusal = std::optional<std::string>;
inline Refusal refusalIfAny(std::string key) { return key.empty() ? Refusal() : Refusal(std::move(key)); }

// The devil that is to grow, and what it is to be fed with. A slot holds a devil, a piece of a devil item, or nothing.
// A piece is its item's entry of the list: it has `isItem` and an `itemId`, and no uniq.
struct Selection {
    DevilRef base = {};
    std::vector<DevilRef> slots = {};

    bool isBase(const SCDevil& devil) const { return base && !devil.isItem && devil.uniq == base->uniq; }
    // The last slot with this devil or with a piece of this item, or -1.
    int slotOf(const SCDevil& entry) const;
    int count() const;               // of filled slots
    int piecesOf(int itemId) const;  // in slots
    bool isFull() const { return count() == int(slots.size()); }
    bool hasLocked() const;
    // Whether nothing but these devils is chosen. What a tutorial has handed out costs nothing.
    bool isAmong(const Http::Array<int64_t>& uniqs) const;
    void add(const DevilRef& material);  // into the first free slot, if there is one

    std::vector<DevilRef> devils() const;     // in the order of their slots
    std::vector<DevilRef> materials() const;  // those, and then the pieces, item by item
    // The list to choose from: the items, what is chosen but not among these devils, and then those.
    Devils listedWith(std::vector<DevilRef> items, std::vector<DevilRef> others) const;
    // As it is sent; with zeros, the devils are followed by one for each other slot.
    Http::Growth::Feeding feeding(bool withZeros = false) const;
};

// What a screen has to choose from: the player's box, where its devils are in use, and the devil items of one type.
class Stock {
public:
    Stock() = default;
    Stock(const Http::Devil::StockResponse& reply, int itemType);

    Duties duties;

    const SCDevilItem* item(int itemId) const;  // none when the player has none
    std::vector<DevilRef> itemEntries() const;  // one for each item
    // How many pieces of an entry's item can still be put into slots.
    int rest(const SCDevil& entry, const Selection& selection) const;
    // The server has agreed: the pieces are used up, and the devils gone from the box.
    void spend(const Selection& spent);

private:
    std::vector<SCDevilItem> items_;
};

}  // namespace Ashgrove::Game::Growth

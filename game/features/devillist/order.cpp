/*
 * Sorts and filters devils through plain numbers instead of comparing records. keyOfSort and
 * bitsOfTab each return a function from a devil to a number, building any table it needs
 * beforehand, once per call. The key is packed with the devil's index into one 128-bit Place;
 * inOrder sorts the places and uses the index to fetch the devils. Filtering compares a devil's
 * bits with the chosen mask before a place is made.
 */
#include "game/features/devillist/order.h"

#include <bit>

#include "game/http/define/Game.h"
#include "game/http/master/master.h"

namespace Ashgrove::Game::DevilList {
namespace {

// A number for each kind or skill, 0 at first. Every devil looks some up, for which the standard maps are too slow.
class NumbersById {
public:
    // A power of two lets placeOf wrap with a mask. More than twice as many slots as ids means
    // that one is free and the search ends; 5 ids need 11, rounded up to 16. The table doesn't
    // grow, so no more than mostIds different ids may be entered.
    explicit NumbersById(size_t mostIds) : slots_(std::bit_ceil(2 * mostIds + 1)) {}

    // Enters the id even if the caller just reads the number. find leaves the table as it is.
    int& operator[](int id) {
        Slot& slot = slots_[placeOf(id)];
        slot.id = id;
        slot.isUsed = true;
        return slot.number;
    }
    // An unknown id ends at a free slot, whose number is still 0.
    int find(int id) const { return slots_[placeOf(id)].number; }

private:
    struct Slot {
        int id = 0, number = 0;
        bool isUsed = false;
    };
    // Ids that fall on the same slot move on to the next free one: among 16 slots 3 and 19 both
    // start at 3, and the later goes to 4. Past the last slot the search goes on at 0.
    size_t placeOf(int id) const {
        const size_t last = slots_.size() - 1;
        size_t place = size_t(id) & last;
        while (slots_[place].isUsed && slots_[place].id != id) place = (place + 1) & last;
        return place;
    }

    std::vector<Slot> slots_;
};

template <class Rows, class NumberOf>
NumbersById numbersOf(const Rows& rows, NumberOf numberOf) {
    NumbersById numbers(rows.size());
    for (const auto& row : rows) numbers[row->id] = numberOf(*row);
    return numbers;
}

std::function<int64_t(const SCDevil&)> byKind(NumbersById numbers) {
    // The function owns the table, so it can outlive the call that made it.
    return [numbers = std::move(numbers)](const SCDevil& devil) { return numbers.find(devil.id); };
}

// The bits of the filter's entries that something answers to.

NumbersById raceBitsByKind() {
    const auto& master = Common::Context::master();
    // The bit comes from a race's position among the rows, not from its id. The 33rd race shares
    // bit 0 with the first, since an int has 32.
    const auto bits = numbersOf(master.devil_race, [entry = 0](const auto&) mutable { return 1 << entry++ % 32; });
    return numbersOf(master.devil, [&](const auto& kind) { return bits.find(kind.race); });
}

// For each attribute one for "strong" and one for "weak".
int attributeBits(const SCDevil& devil) {
    // Any of these four masks makes an attribute count as strong.
    const int strong = devil.st | devil.av | devil.rp | devil.dr;
    int bits = 0;
    // Attribute i takes bits 2i and 2i + 1. A devil strong in attribute 1 gets 4, one weak in it
    // gets 8, and one that is both gets 12.
    for (int i = 0; i < 7; ++i) bits |= ((strong >> i & 1) | (devil.wk >> i & 1) << 1) << 2 * i;
    return bits;
}

int skillBits(const Http::DevilSkill::SCBD& skill) {
    using namespace Server::Define::Game;
    // These follow the eight attribute entries, which take bits 0 to 7.
    constexpr int heals = 1 << 8, raises = 1 << 9, lowers = 1 << 10, passive = 1 << 11;
    // Comes first, so a passive skill answers to no other entry.
    if (skill.passive) return passive;
    if (!skill.active) return 0;
    switch (skill.active->type) {
        case SKILL_TYPE_DAMAGE:
            // A lone attribute bit is the entry's bit as it stands: 8 stays 8. The remainder drops
            // attributes from 256 up, which would otherwise pass for heals and the entries after
            // it. Skills of several attributes answer to none.
            return std::has_single_bit(unsigned(skill.active->attr)) ? skill.active->attr % heals : 0;
        case SKILL_TYPE_HEAL:
            return heals;
        case SKILL_TYPE_BUFF:
            return raises;
        case SKILL_TYPE_DEBUFF:
            return lowers;
        default:
            return 0;
    }
}

std::function<int64_t(const SCDevil&)> bitsOfTab(Filter tab) {
    switch (tab) {
        case Filter::Race:
            return byKind(raceBitsByKind());
        case Filter::Attr:
            return attributeBits;
        case Filter::Skill:
            // A devil's bits are those of all its skills together, so one fitting skill is enough.
            return [bySkill = numbersOf(Common::Context::master().devil_skill, skillBits)](const SCDevil& devil) {
                int bits = 0;
                for (const auto& skill : devil.skl) bits |= bySkill.find(skill.id);
                return bits;
            };
        case Filter::Other:
            return [](const SCDevil& devil) { return devil.arc >= 0 && devil.arc < 5 ? 1 << devil.arc : 0; };
        default:
            // An empty function, which sortedAndFiltered takes as no filter.
            return {};
    }
}

// For each kind among the devils, the place of its name among theirs.
NumbersById ranksOfNames(std::span<const DevilRef> devils) {
    NumbersById ranks(devils.size());
    // The map puts the names in order. A kind is entered when its number is still 0; the 1 put
    // there merely marks it as seen until its rank replaces it.
    std::map<std::string, std::vector<int>> kindsByName;
    for (const DevilRef& devil : devils)
        if (std::exchange(ranks[devil->id], 1) == 0)
            kindsByName[SortFilter::orderOfName(devil->BD() ? devil->BD()->name : "")].push_back(devil->id);
    // Kinds whose names sort alike share a rank, so the sort's next criterion decides between
    // them.
    for (int rank = 0; const auto& [name, kinds] : kindsByName) {
        for (const int id : kinds) ranks[id] = rank;
        ++rank;
    }
    return ranks;
}

std::function<int64_t(const SCDevil&)> keyOfSort(Sort sort, std::span<const DevilRef> devils) {
    const auto& kinds = Common::Context::master().devil;
    switch (sort) {
        case Sort::Order:
            return &SCDevil::uniq;
        case Sort::Lv:
            return &SCDevil::lv;
        case Sort::Rarity:
            return &SCDevil::rarity;
        case Sort::Grade:
            return byKind(numbersOf(kinds, std::mem_fn(&Http::Devil::SCBD::grade)));
        case Sort::PhyAtk:
            return &SCDevil::patk;
        case Sort::PhyDef:
            return &SCDevil::pdef;
        case Sort::MagAtk:
            return &SCDevil::matk;
        case Sort::MagDef:
            return &SCDevil::mdef;
        case Sort::Hp:
            return &SCDevil::hp;
        case Sort::Race:
            return byKind(numbersOf(kinds, std::mem_fn(&Http::Devil::SCBD::race)));
        case Sort::Name:
            return byKind(ranksOfNames(devils));
        case Sort::Speed:
            return &SCDevil::agi;
        case Sort::Num: {
            // Counts the whole box and not the devils being sorted, so a filter doesn't change the
            // numbers.
            NumbersById counts(devilBox().OrgDevils().size());
            for (const DevilRef& devil : devilBox().OrgDevils()) ++counts[devil->id];
            return byKind(std::move(counts));
        }
        default:
            // One key for all, which leaves the order to whatever else is in the place.
            return [](const SCDevil&) { return 0; };
    }
}

// A devil's place as one number, so that sorting needn't look at its record: from the highest bits its key, its kind,
// its level, and where it stood before.
using Place = __int128_t;
// Room for 1,048,576 devils in a list and for levels up to 4095.
constexpr int indexBits = 20, levelBits = 12;

// The complement turns the order round: 7 and 5 become -8 and -6, so 7 comes first. Unlike a minus
// sign it can't overflow at the lowest int64_t. The parts below the key aren't turned.
Place placeOf(int64_t key, bool ascend, size_t index) { return Place(ascend ? key : ~key) << 64 | index; }

std::vector<DevilRef> inOrder(std::span<const DevilRef> devils, std::vector<Place> places) {
    // std::sort doesn't keep equal elements in order, but the index makes every place different
    // and settles ties by the old position.
    std::sort(places.begin(), places.end());
    std::vector<DevilRef> sorted;
    sorted.reserve(places.size());
    for (const Place place : places) sorted.push_back(devils[size_t(place) % (1 << indexBits)]);
    return sorted;
}

}  // namespace

std::vector<DevilRef> sortedAndFiltered(std::span<const DevilRef> devils, const SortFilter::Choice& choice) {
    const auto bitsOf = choice.filterIndex != 0 ? bitsOfTab(Filter(choice.filterType)) : nullptr;
    const auto keyOf = keyOfSort(Sort(choice.sortIndex), devils);
    std::vector<Place> places;
    places.reserve(devils.size());
    for (size_t i = 0; i < devils.size(); ++i) {
        const SCDevil& devil = *devils[i];
        if (bitsOf && (bitsOf(devil) & choice.filterIndex) == 0) continue;
        // Kind 3 at level 50 gives 3 * 4096 + 50 = 12338. The remainder keeps a level from
        // spilling into the kind, and the shift by indexBits below leaves room for the index.
        const uint64_t ties = uint64_t(devil.id) << levelBits | uint64_t(devil.lv) % (1 << levelBits);
        places.push_back(placeOf(keyOf(devil), choice.ascend, i) | ties << indexBits);
    }
    return inOrder(devils, std::move(places));
}

std::vector<DevilRef> sortedByKeyAlone(std::span<const DevilRef> devils, const SortFilter::Choice& choice) {
    // Spares building a table for nothing, which for some sorts means a walk over all kinds.
    if (devils.empty()) return {};
    const auto keyOf = keyOfSort(Sort(choice.sortIndex), devils);
    std::vector<Place> places;
    for (size_t i = 0; i < devils.size(); ++i) places.push_back(placeOf(keyOf(*devils[i]), choice.ascend, i));
    return inOrder(devils, std::move(places));
}

}  // namespace Ashgrove::Game::DevilList

#include "game/features/devillist/order.h"

#include <bit>

#include "game/common/context/master.h"
#include "game/http/define/Game.h"

namespace Ashgrove::Game::DevilList {
namespace {

// A number for each kind or skill, worked out once however many devils have it.
template <class WorkOut>
auto remembered(WorkOut workOut) {
    return [workOut, known = std::unordered_map<int, int>()](int id) mutable {
        const auto [entry, isNew] = known.try_emplace(id);
        if (isNew) entry->second = workOut(id);
        return entry->second;
    };
}

// The bits of the filter's entries that something answers to.

int raceBits(int kindId) {
    const auto& kind = Common::Context::FindDevil(kindId);
    const auto& races = Common::Context::master().devil_race;
    const auto race = kind ? std::ranges::find(races, kind->race, &Http::SCData::id) : races.end();
    return race == races.end() ? 0 : 1 << (race - races.begin()) % 32;
}

// For each attribute one for "strong" and one for "weak".
int attributeBits(const SCDevil& devil) {
    const int strong = devil.st | devil.av | devil.rp | devil.dr;
    int bits = 0;
    for (int i = 0; i < 7; ++i) bits |= ((strong >> i & 1) | (devil.wk >> i & 1) << 1) << 2 * i;
    return bits;
}

int skillBits(int skillId) {
    using namespace Server::Define::Game;
    constexpr int heals = 1 << 8, raises = 1 << 9, lowers = 1 << 10, passive = 1 << 11;
    const auto& skill = Common::Context::FindDevilSkill(skillId);
    if (skill && skill->passive) return passive;
    if (!skill || !skill->active) return 0;
    switch (skill->active->type) {
        case SKILL_TYPE_DAMAGE:
            return std::has_single_bit(unsigned(skill->active->attr)) ? skill->active->attr : 0;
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

std::function<int(const SCDevil&)> bitsOfTab(Filter tab) {
    switch (tab) {
        case Filter::Race:
            return [bitsOf = remembered(raceBits)](const SCDevil& devil) mutable { return bitsOf(devil.id); };
        case Filter::Attr:
            return attributeBits;
        case Filter::Skill:
            return [bitsOf = remembered(skillBits)](const SCDevil& devil) mutable {
                int bits = 0;
                for (const auto& skill : devil.skl) bits |= bitsOf(skill.id);
                return bits;
            };
        case Filter::Other:
            return [](const SCDevil& devil) { return devil.arc >= 0 && devil.arc < 5 ? 1 << devil.arc : 0; };
        default:
            return {};
    }
}

// For each kind among the devils, how many of their names come before its own.
std::unordered_map<int, int> ranksOfNames(std::span<const DevilRef> devils) {
    std::unordered_map<int, int> ranks;
    std::map<std::string, std::vector<int>> kindsByName;
    for (const DevilRef& devil : devils)
        if (ranks.try_emplace(devil->id).second)
            kindsByName[SortFilter::orderOfName(devil->BD() ? devil->BD()->name : "")].push_back(devil->id);
    for (int rank = 0; const auto& [name, kinds] : kindsByName) {
        for (const int id : kinds) ranks[id] = rank;
        ++rank;
    }
    return ranks;
}

std::function<int64_t(const SCDevil&)> keyOfSort(Sort sort, std::span<const DevilRef> devils,
                                                 std::span<const DevilRef> box) {
    const auto ofKind = [](int Http::Devil::SCBD::*value) {
        return [value](const SCDevil& devil) {
            const auto& kind = devil.BD();
            return kind ? *kind.*value : 0;
        };
    };
    const auto fromTable = [](std::unordered_map<int, int> byKind) {
        return [byKind = std::move(byKind)](const SCDevil& devil) mutable { return byKind[devil.id]; };
    };
    switch (sort) {
        case Sort::Order:
            return &SCDevil::uniq;
        case Sort::Lv:
            return &SCDevil::lv;
        case Sort::Rarity:
            return &SCDevil::rarity;
        case Sort::Grade:
            return ofKind(&Http::Devil::SCBD::grade);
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
            return ofKind(&Http::Devil::SCBD::race);
        case Sort::Name:
            return fromTable(ranksOfNames(devils));
        case Sort::Speed:
            return &SCDevil::agi;
        case Sort::Num: {
            std::unordered_map<int, int> counts;
            for (const DevilRef& devil : box) ++counts[devil->id];
            return fromTable(std::move(counts));
        }
        default:
            return [](const SCDevil&) { return 0; };
    }
}

// A devil's place as one number, so that sorting needn't look at its record: from the highest bits its key, its kind,
// its level, and where it stood before.
using Place = __int128_t;
constexpr int indexBits = 20, levelBits = 12;

Place placeOf(int64_t key, bool ascend, size_t index) { return Place(ascend ? key : ~key) << 64 | index; }

std::vector<DevilRef> inOrder(std::span<const DevilRef> devils, std::vector<Place> places) {
    std::sort(places.begin(), places.end());
    std::vector<DevilRef> sorted;
    sorted.reserve(places.size());
    for (const Place place : places) sorted.push_back(devils[size_t(place) % (1 << indexBits)]);
    return sorted;
}

}  // namespace

std::vector<DevilRef> sortedAndFiltered(std::span<const DevilRef> devils, const SortFilter::Choice& choice,
                                        std::span<const DevilRef> box) {
    const auto bitsOf = choice.filterIndex != 0 ? bitsOfTab(Filter(choice.filterType)) : nullptr;
    const auto keyOf = keyOfSort(Sort(choice.sortIndex), devils, box);
    std::vector<Place> places;
    places.reserve(devils.size());
    for (size_t i = 0; i < devils.size(); ++i) {
        const SCDevil& devil = *devils[i];
        if (bitsOf && (bitsOf(devil) & choice.filterIndex) == 0) continue;
        const uint64_t ties = uint64_t(devil.id) << levelBits | uint64_t(devil.lv) % (1 << levelBits);
        places.push_back(placeOf(keyOf(devil), choice.ascend, i) | ties << indexBits);
    }
    return inOrder(devils, std::move(places));
}

std::vector<DevilRef> sortedByKeyAlone(std::span<const DevilRef> devils, const SortFilter::Choice& choice,
                                       std::span<const DevilRef> box) {
    if (devils.empty()) return {};
    const auto keyOf = keyOfSort(Sort(choice.sortIndex), devils, box);
    std::vector<Place> places;
    for (size_t i = 0; i < devils.size(); ++i) places.push_back(placeOf(keyOf(*devils[i]), choice.ascend, i));
    return inOrder(devils, std::move(places));
}

}  // namespace Ashgrove::Game::DevilList

/*
 * Holds the compendium's entries by kind and lists them with the sorts and filters of the devil
 * box. The constructor gives each numbered kind an entry, so later lookups by kind succeed for the
 * unregistered too. SortAndFilter() fills temporary records with values that the box's code can
 * sort by, then swaps them for plain ones. viewing_type decides the archetype of the records and
 * of the registration check.
 */
#include "game/scenes/Pictures/Model.h"

#include "game/common/words.h"
#include "game/features/devil/compendium.h"
#include "game/features/devillist/Model.h"
#include "game/features/devillist/order.h"
#include "game/http/master/master.h"

namespace Ashgrove::Scenes::Pictures {
namespace {

namespace Box = Game::DevilList;

// The box's choices, without its sorts by level and by number, and with registration in place of the archetypes.
Game::SortFilter::Choices compendiumChoices() {
    Game::SortFilter::Choices choices = Box::Model("browse").choices;
    auto& [sorts, filters, filterMask] = choices.labels;
    // An erase shifts the labels behind it. With Num taken out first, Lv's index still holds as
    // long as Lv stands before Num.
    sorts.erase(sorts.begin() + int(Box::Sort::Num));
    sorts.erase(sorts.begin() + int(Box::Sort::Lv));
    sorts[int(Model::Sort::Order)] = GetText("pictures_sort_num");
    filters[int(Box::Filter::Other)] = Game::SortFilter::textsOf({"devil_filter_have", "devil_filter_have_not"});
    choices.fallbackSort = int(Model::Sort::Order);
    return choices;
}

// Puts what the compendium goes by where the box's sorts and filters look for it.
void disguiseForTheBox(Game::SCDevil& devil, bool isRegistered) {
    devil.uniq = devil.BD()->pictures_no;
    devil.patk = devil.str;
    devil.pdef = devil.vit;
    devil.matk = devil.mag;
    devil.mdef = devil.mag + devil.vit;
    // Keeps just the attribute bits that have been analysed: 0110 with an anlz of 0010 becomes
    // 0010, so a filter can't reveal the rest.
    for (int* attributes : {&devil.wk, &devil.st, &devil.av, &devil.rp, &devil.dr}) *attributes &= devil.anlz;
    // The archetype's field carries registration here, to match the two labels that replaced the
    // archetypes.
    devil.arc = isRegistered ? Model::Have : Model::HaveNot;
}

}  // namespace

Model::Model(const Http::Array<Http::Pictures::SCPictureDevil>& entries) : choices(compendiumChoices()) {
    for (const auto& kind : Common::Context::master().devil)
        if (kind->pictures_no > 0) entries_[kind->id].devil_id = kind->id;
    // An entry for a kind without a number is dropped, and of two entries for one kind the later
    // stays.
    for (const auto& entry : entries)
        if (entries_.contains(entry.devil_id)) entries_[entry.devil_id] = entry;
}

void Model::ResetSortAndFilter() { choices.set({.filterType = int(Box::Filter::Other), .ascend = true}); }

bool Model::CheckFilter() const { return Sort(choices.get().sortIndex) != Sort::Order || choices.EnableFilter(); }

Game::Devils Model::SortAndFilter() const {
    std::vector<Game::DevilRef> devils;
    for (const auto& [kind, entry] : entries_) disguiseForTheBox(*devils.emplace_back(devilOf(kind)), CheckFlg(kind));
    Game::SortFilter::Choice choice = choices.get();
    // The labels lack the level but the box's own sorts still have it: Rarity is 1 here and 2
    // there, while Order stays 0.
    if (Sort(choice.sortIndex) != Sort::Order) ++choice.sortIndex;  // past the level
    devils = Box::sortedAndFiltered(devils, choice);
    // Keeps the order but replaces the altered records, whose uniq, stats and archetype would
    // mislead the caller.
    for (Game::DevilRef& devil : devils) devil = devilOf(devil->id);
    return Game::Devils(std::move(devils));
}

Game::DevilRef Model::devilOf(int kind) const {
    // The kind must be in the master data and have a number: the result is dereferenced unchecked,
    // and at() below throws without an entry.
    const Game::DevilRef devil = Game::Devil::specimenOf(*Common::Context::FindDevil(kind), viewing_type);
    devil->uniq = kind;
    devil->anlz = entries_.at(kind).analyze;
    return devil;
}

bool Model::CheckFlg(int kind) const { return entries_.at(kind).type_flag & Game::Devil::archetypeFlag(viewing_type); }

std::string Model::counter() const {
    // Counts archetype 0 whatever tab is open, so the text needs no update when the tab changes.
    const auto registered = std::ranges::count_if(
        entries_, [](const auto& entry) { return entry.second.type_flag & Game::Devil::archetypeFlag(0); });
    const auto all =
        std::ranges::count_if(Common::Context::master().devil, [](const auto& kind) { return kind->pictures_no != 0; });
    return GetText("game_num_slash_max", int(registered), int(all));
}

}  // namespace Ashgrove::Scenes::Pictures

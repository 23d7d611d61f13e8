/*
 * Builds the ordered list of one screen from the shared devil box. SortAndFilter starts afresh
 * from the whole box each time and applies the saved choices; UpdateDevils and RemoveDevils change
 * the box first and then do the same. SortTop and SortSelected merely move entries within the
 * finished list.
 */
#include "game/features/devillist/Model.h"

#include "game/common/labels/prizes.h"
#include "game/features/devillist/order.h"

namespace Ashgrove::Game::DevilList {
namespace {

// Positions matter here. The first list follows Sort, the others follow the tabs of Filter, and
// within a tab entry n answers to bit n of the masks that order.cpp computes.
// "devil_filter_heal_skill" is entry 8 and so bit 1 << 8.
SortFilter::Labels labelsOfDevils() {
    using SortFilter::textsOf;
    return {
        textsOf({"devil_sort_order", "devil_sort_lv", "devil_sort_rarity", "devil_sort_grade", "devil_param_phyatk",
                 "devil_param_phydef", "devil_param_magatk", "devil_param_magdef", "devil_sort_hp", "devil_sort_race",
                 "devil_sort_name", "devil_sort_speed", "devil_sort_num"}),
        {Common::Context::DevilRaceNames(),
         textsOf({"devil_filter_phy_strong", "devil_filter_phy_weak", "devil_filter_fire_strong",
                  "devil_filter_fire_weak", "devil_filter_ice_strong", "devil_filter_ice_weak",
                  "devil_filter_elec_strong", "devil_filter_elec_weak", "devil_filter_force_strong",
                  "devil_filter_force_weak", "devil_filter_light_strong", "devil_filter_light_weak",
                  "devil_filter_dark_strong", "devil_filter_dark_weak"}),
         textsOf({"devil_filter_phy_skill", "devil_filter_fire_skill", "devil_filter_ice_skill",
                  "devil_filter_elec_skill", "devil_filter_force_skill", "devil_filter_light_skill",
                  "devil_filter_dark_skill", "devil_filter_almighty_skill", "devil_filter_heal_skill",
                  "devil_filter_buff_skill", "devil_filter_debuff_skill", "devil_filter_passive_skill"}),
         textsOf({"devil_arche_basic", "devil_arche_str", "devil_arche_int", "devil_arche_dex", "devil_arche_con"})}};
}

}  // namespace

// The identifier is the end of four keys: "devilsale" gives "DevilSortdevilsale" and so on.
Model::Model(const std::string& identifier, Sort defaultSort, bool ascend)
    : choices({"DevilSort" + identifier, "DevilOrder" + identifier, "DevilFilterType" + identifier,
               "DevilFilterIndex" + identifier},
              labelsOfDevils(), {.sortIndex = int(defaultSort), .ascend = ascend}) {
    choices.fallbackSort = int(Sort::Lv);
}

void Model::SortAndFilter() {
    // A copy, so that the change of sort for the items below doesn't reach the saved choice.
    SortFilter::Choice choice = choices.get();
    ordered_ = Game::Devils(sortedAndFiltered(devilBox().OrgDevils(), choice));
    // Has to come before the items are inserted, or the top devil would land in front of them.
    SortTop(top);

    // Items are ordered by number or rarity alone. Under another sort they all get the same key
    // from Unknown and keep the order they have in items.
    if (const Sort sort = Sort(choice.sortIndex); sort != Sort::Num && sort != Sort::Rarity)
        choice.sortIndex = int(Sort::Unknown);
    const auto first = sortedByKeyAlone(items.present(), choice);
    ordered_.entries().insert(ordered_.entries().begin(), first.begin(), first.end());
}

void Model::UpdateDevils(const Game::Devils& devils) {
    devilBox().UpdateOwnDevils(devils);
    SortAndFilter();
}

void Model::RemoveDevils(std::span<const int64_t> uniqs) {
    devilBox().RemoveOwnDevils(uniqs);
    SortAndFilter();
}

void Model::SortTop(int64_t uniq) {
    const int index = uniq != 0 ? GetOrderedIndex(uniq) : -1;
    const auto begin = ordered_.entries().begin();
    // Moves one entry to the front and the ones before it back by one: index 3 of A B C D gives D
    // A B C. Index 0 needs no move, and -1 means there is no such devil in the list.
    if (index > 0) std::rotate(begin, begin + index, begin + index + 1);
}

void Model::SortSelected(std::span<const int64_t> selected) {
    auto& devils = ordered_.entries();
    // Brings the selected devils to the front while both groups keep their order; then the front
    // group alone is sorted by key. Selected devils that the filter hides are not added.
    const auto others = std::stable_partition(
        devils.begin(), devils.end(), [&](const DevilRef& devil) { return std::ranges::count(selected, devil->uniq); });
    std::ranges::copy(sortedByKeyAlone({devils.begin(), others}, choices.get()), devils.begin());
}

Game::Devils Model::GetOrderedDevilsWith(const DevilRef& devil) const {
    std::vector<DevilRef> devils = ordered_.present();
    if (devil && GetOrderedIndex(devil->uniq) < 0) devils.insert(devils.begin(), devil);
    return Game::Devils(std::move(devils));
}

Game::Devils Model::arranged(const Game::Devils& devils) const {
    // Neither top nor items play a part here, and ordered_ stays as it is.
    return Game::Devils(sortedAndFiltered(devils.present(), choices.get()));
}

}  // namespace Ashgrove::Game::DevilList

#pragma once

#include "game/features/devillist/DevilBox.h"
#include "game/features/sortfilter/Choices.h"

namespace Ashgrove::Game::DevilList {

// In the order of the pop-up's entries and tabs. Num is how many of its kind the player has.
enum class Sort { Unknown = -1, Order, Lv, Rarity, Grade, PhyAtk, PhyDef, MagAtk, MagDef, Hp, Race, Name, Speed, Num };
enum class Filter { Unknown = -1, Race, Attr, Skill, Other };

// One screen's view of the devil box: sorted and filtered as the player has chosen for that screen. Changing the box
// sorts no list anew.
//
//     Model list("devilsale", Sort::Grade);
//     list.SortAndFilter();
//     show(list.Devils());
class Model {
public:
    // Screens with the same identifier share their choices.
    explicit Model(const std::string& identifier, Sort defaultSort = Sort::Order, bool ascend = false);

    SortFilter::Choices choices;
    Game::Devils items;  // devil items, which stand before the devils whatever the filter
    int64_t top = 0;     // the devil that stands before the others, such as the one in the slot being filled

    void SortAndFilter();
    void UpdateDevils(const Game::Devils& devils);
    void RemoveDevils(std::span<const int64_t> uniqs);
    // These hold until the list is sorted again.
    void SortTop(int64_t uniq);
    void SortSelected(std::span<const int64_t> selected);

    const Game::Devils& Devils() const { return ordered_; }
    Sort SortIndex() const { return Sort(choices.get().sortIndex); }
    int GetOrderedIndex(int64_t uniq) const { return indexOf(ordered_, uniq); }
    // To page through: a new list, with this devil in front if the filter hides it.
    Game::Devils GetOrderedDevilsWith(const DevilRef& devil) const;

    // Any devils by the same choices, such as one of each kind.
    Game::Devils arranged(const Game::Devils& devils) const;

private:
    Game::Devils ordered_;
};

}  // namespace Ashgrove::Game::DevilList

/*
 * Hands a list to the sort button, the counter and the grid, and passes clicks on to its owner's
 * actions.
 */
#include "game/features/devillist/View.h"

namespace Ashgrove::Game::DevilList {

Icon::ViewType viewTypeOf(Sort sort) {
    using enum Icon::ViewType;
    // Indexed by Sort, so the order must match. Sort::Num is 12, just past these twelve entries,
    // and Sort::Unknown turns huge as size_t; both give Unknown.
    constexpr std::array bySort{Lv, Lv, Lv, Grade, PhyAtk, PhyDef, MagAtk, MagDef, Hp, Race, Lv, Spd};
    return size_t(sort) < bySort.size() ? bySort[size_t(sort)] : Unknown;
}

void View::created() {
    sortFilterButton->onClickFilter = [this] { onSort(); };
    btnCardCapacityUp->onClick.add([this] { onClickCardCapacityUp(); });
}

void View::Show(Model& list, const Devils& devils, std::optional<int> focus) {
    sortFilterButton->Show(list.choices);
    const int count = countsListed ? int(devils.size()) : devilBox().DevilNum();
    // With a maximum of 0 the counter keeps its text.
    if (devilBox().DevilMax() != 0)
        sortFilterButton->SetNum(GetText("game_num_slash_max", count, devilBox().DevilMax()),
                                 count == devilBox().DevilNum() ? "game_num_owned" : "game_num_listed");
    grid->Show(devils, viewType.value_or(viewTypeOf(list.SortIndex())), focus);
}

}  // namespace Ashgrove::Game::DevilList

/*
 * Lists, three to a row, the kinds of devil that the player can make from two. show() searches
 * anew, passes the kinds through SortAndFilter() into kinds_, and the rows are dressed from there
 * by index. A tap on a card leads through the limit check to the choice of a pair; a long press
 * shows a sample of the kind.
 */
#include "game/scenes/Fusion/FromResult/Control.h"

#include "game/features/devillist/order.h"
#include "game/scenes/DevilSimple/Argument.h"
#include "game/scenes/Fusion/SelectResult/Argument.h"

namespace Ashgrove::Scenes::Fusion::FromResult {

using Game::DevilList::Filter;
using Game::DevilList::Sort;

namespace {

int keyOf(const Game::Fusion::SCBD& kind, int sort) {
    // In the order of Sort.
    const int keys[] = {0,        kind.level,          kind.rarity, kind.grade, kind.str, kind.vit,
                        kind.mag, kind.mag + kind.vit, kind.hp_max, kind.race,  0,        kind.agi};
    // A negative sort turns into a huge size_t, so it too gets 0, and equal keys leave the order
    // alone.
    return size_t(sort) < std::size(keys) ? keys[sort] : 0;
}

}  // namespace

// Other filter types let all kinds through. For these two, each kind is represented by a sample
// devil, since the devil list's filter works on devils; only the ids that pass are used, not their
// order.
std::vector<int> SortAndFilter(std::vector<int> kinds, Game::SortFilter::Choice choice) {
    if (Filter(choice.filterType) == Filter::Race || Filter(choice.filterType) == Filter::Attr) {
        std::vector<DevilRef> samples;
        for (const int kind : kinds) samples.push_back(sampleOf(kind));
        std::set<int> passed;
        for (const auto& devil : Game::DevilList::sortedAndFiltered(samples, choice)) passed.insert(devil->id);
        std::erase_if(kinds, [&](int kind) { return !passed.contains(kind); });
    }
    // Descending order negates the key instead of reversing the list, so equal kinds keep their
    // order: grades 3, 5, 5 become 5, 5, 3 with the two fives as they stood.
    std::ranges::stable_sort(kinds, {}, [&](int kind) {
        return keyOf(*Common::Context::FindDevil(kind), choice.sortIndex) * (choice.ascend ? 1 : -1);
    });
    return kinds;
}

void Control::open() {
    hall_ = *argument();
    frame(frameOf("fusion_double_btn_result", "fusion_double_from_result_msg", "fusion_result_info_1"));
    view_ = create<View>("Prefabs/Fusion/Double/FromResult/from_result_list_ui");
    showPlayerLevel(view_->expRoot);

    auto choice = choices_.get();
    choice.sortIndex = int(Sort::Grade);
    choice.ascend = false;
    choices_.set(choice);
    // One bit for each filter type; SortAndFilter() doesn't filter by these two.
    choices_.labels.filterMask = 1 << int(Filter::Skill) | 1 << int(Filter::Other);
    view_->sortFilterButton->onClickFilter = [this] { act(chooseOrder(choices_, [this](auto&) { show(); })); };
    dressRows<LineView>(*view_->rscr, [this](LineView& line, size_t row) { dress(line, row); });
}

void Control::show() {
    const std::vector<int> all = hall_.fusionMng->SearchResult();
    const auto before = std::exchange(kinds_, SortAndFilter(all, choices_.get()));
    view_->sortFilterButton->Show(choices_);
    view_->goEmpty->setActive(kinds_.empty());
    // Tells a player who can make nothing from one whose filter hides everything.
    view_->txtEmpty->setText(GetText(all.empty() ? "fusion_result_empty" : "devil_list_empty"));
    // Rounds up: 7 kinds need (7 + 2) / 3 = 3 rows.
    updateRows(*view_->rscr, (kinds_.size() + LineView::NUM - 1) / LineView::NUM);
    if (kinds_ != before) enterRows(*view_->rscr);
}

void Control::dress(LineView& line, size_t row) {
    // The last row may run out: with 7 kinds, row 2 shows kinds_[6] and then two cards of kind 0.
    for (size_t index = row * LineView::NUM; const auto& card : line.cards) {
        const int kind = index < kinds_.size() ? kinds_[index++] : 0;
        card->Show(*hall_.fusionMng, kind);
        card->node().setName("result_" + std::to_string(kind));
        card->onClick = [this](int kind) { act(choose(kind)); };
        card->onLongPress = [this](int kind) { add(DevilSimple::Argument{sampleOf(kind)}); };
    }
}

Routine Control::choose(int kind) {
    if (co_await isWithinLimits(*hall_.fusionMng, kind)) add(SelectResult::Argument{hall_, kind});
}

}  // namespace Ashgrove::Scenes::Fusion::FromResult

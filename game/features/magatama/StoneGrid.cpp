/*
 * Shows a list of stones in a scroll that reuses its lines. Show keeps the list, and fill gives a
 * line its share of it, both when the scroll asks for a row and when Show refreshes the lines
 * itself. The screen's marks are put on by dress once an item has its stone, and Redress repeats
 * that step alone.
 */
#include "game/features/magatama/StoneGrid.h"

#include "game/common/labels/prizes.h"
#include "game/common/ui/rows.h"
#include "game/http/master/master.h"

namespace Ashgrove::Game::Magatama {

void MagaItemView::created() {
    // The handlers get a copy of the reference, because one that refills the grid would replace
    // stone_ while they still use it.
    evt->onClick.add([this] { onClick(StoneRef(stone_)); });
    evt->onLongPress.add([this] { onLongPress(StoneRef(stone_)); });
}

void MagaItemView::Setup(const StoneRef& stone) {
    stone_ = stone;
    node().setName("stone_" + std::to_string(stone->uniq));
    face->Setup(stone, stone->part);
    for (size_t slot = 0; slot < txtEffect.size(); ++slot) {
        const auto effect = slot < stone->effs.size() ? stone->effs[slot] : nullptr;
        // Slots without an effect are emptied, or a reused item would keep the texts of its former
        // stone.
        txtEffect[slot]->setText(effect ? Common::Context::GetMagatamaEffectName(effect->type) : "");
        txtValue[slot]->setText(effect ? Common::Context::GetMagatamaEffectValue(*effect) : "");
    }
}

void MagaItemView::SetMarks(bool isNew, bool isSelected) {
    goNew->setActive(isNew);
    goSelected->setActive(isSelected);
}

void StoneGrid::Show(Stones stones, bool fromTop) {
    stones_ = std::move(stones);
    goEmpty->setActive(stones_.empty());
    // Rounds up, so that 11 stones in 5 columns take (11 + 4) / 5 = 3 lines.
    const int rows = (int(stones_.size()) + columns - 1) / columns;
    const auto rowsBefore = std::exchange(rows_, rows);
    // Tests for "not shown yet", not for zero: a grid that was shown empty goes on to Resize.
    if (!rowsBefore) {
        rscr->onStartItem =
            rscr->onUpdateItem = [this](int row, const Ref<Node>& line) { fill(*line->get<MagaLineView>(), row); };
        rscr->Setup(rows, 0);
        return enterRows(*rscr);
    }
    // With fewer rows the old place may be gone: row 7 of a list that now has 4 becomes row 3. The
    // inner max keeps the clamp's bounds in order when there are no rows.
    if (fromTop || rows != rowsBefore)
        rscr->Resize(rows, fromTop ? 0 : std::clamp(rscr->CurrentItemIdx(), 0, std::max(rows - 1, 0)));
    for (int row = rscr->CurrentItemIdx(); const auto& line : rscr->GetComponentsInChildren<MagaLineView>(true))
        fill(*line, row++);
    if (fromTop) enterRows(*rscr);
}

void StoneGrid::Redress() {
    for (const auto& shown : rscr->GetComponentsInChildren<MagaItemView>()) dress(*shown);
}

Ref<MagaItemView> StoneGrid::item(const StoneRef& stone) const {
    // Compares the pointers and not the uniq, so another object for the same stone isn't found.
    for (const auto& shown : rscr->GetComponentsInChildren<MagaItemView>())
        if (shown->stone() == stone) return shown;
    return {};
}

void StoneGrid::fill(MagaLineView& line, int row) {
    line.node().setActive(row >= 0 && row < rows_);
    // With 5 columns, row 2 begins at stone 10. Past the end the index stands still and the icons
    // left over are hidden.
    for (size_t index = size_t(row * columns); const auto& icon : line.icons) {
        const StoneRef stone = row >= 0 && index < stones_.size() ? stones_[index++] : nullptr;
        icon->node().setActive(bool(stone));
        if (!stone) continue;
        icon->Setup(stone);
        icon->onClick = onClick;
        icon->onLongPress = onLongPress;
        dress(*icon);
    }
}

}  // namespace Ashgrove::Game::Magatama

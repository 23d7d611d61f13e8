/*
 * Lays a flat list of devils out over the rows of a scroller. Show keeps the list and works out
 * how many rows it takes; the scroller's callbacks, or Redress, then give fill a line and a row
 * number, from which it derives indexes into devils_. A line keeps its icons, and fill sets them
 * up again for whichever devils its new row holds.
 */
#include "game/features/devillist/Grid.h"

namespace Ashgrove::Game::DevilList {

void Grid::Show(Devils devils, Icon::ViewType type, std::optional<int> focus) {
    devils_ = std::move(devils);
    type_ = type;
    goEmpty->setActive(devils_.empty());

    // Rounds up: 17 devils in eight columns take (17 + 7) / 8 = 3 rows.
    const int rows = (int(devils_.size()) + columns - 1) / columns;
    // Devil 20 in eight columns lies in row 2. The inner max keeps the upper bound at 0 for an
    // empty list, since clamp needs bounds in order.
    const int focusRow = std::clamp(focus ? *focus / columns : rscr->CurrentItemIdx(), 0, std::max(rows - 1, 0));
    const auto rowsBefore = std::exchange(rows_, rows);
    // Empty only before the first Show. A list shown earlier without devils has 0 rows and counts
    // as set up.
    if (!rowsBefore) {
        rscr->onStartItem =
            rscr->onUpdateItem = [this](int row, const Ref<Node>& line) { fill(*line->get<LineView>(), row); };
        return rscr->Setup(rows, focusRow);
    }
    if (focus || rows != rowsBefore) rscr->Resize(rows, focusRow);
    Redress();
    if (!focus) return;
    for (const auto& icon : rscr->GetComponentsInChildren<Icon>()) icon->Entry();  // they are others
}

void Grid::Redress() {
    // Counts on the lines coming in row order from CurrentItemIdx. Hidden ones are included, as a
    // row may have come into being for them.
    for (int row = rscr->CurrentItemIdx(); const auto& line : rscr->GetComponentsInChildren<LineView>(true))
        fill(*line, row++);
}

void Grid::fill(LineView& line, int row) {
    line.node().setActive(row >= 0 && row < rows_);
    if (!line.node().isActiveSelf()) return;
    line.icons_.resize(size_t(columns));
    for (size_t slot = 0; slot < line.icons_.size(); ++slot) {
        const size_t index = size_t(row * columns) + slot;
        line.trsDevilArray[slot]->setActive(index < devils_.size());
        if (index >= devils_.size()) continue;

        const DevilRef& devil = devils_[index];
        Ref<Icon>& icon = line.icons_[slot];
        if (icon)
            icon->Setup(devil, type_);
        else
            icon = Icon::Create(devil, line.trsDevilArray[slot], type_);
        icon->onClick = [this](const DevilRef& tapped) { onClick(tapped); };
        icon->onInvalid = [this](const DevilRef& tapped) { onInvalid(tapped); };
        icon->onLongPress = [this](const DevilRef& pressed) { onLongPress(pressed); };
        // An empty entry gets no name and no marks, because dress may count on a devil.
        if (!devil) continue;
        icon->node().setName("devil_" + std::to_string(devil->uniq));
        dress(*icon);
    }
}

Ref<Icon> Grid::icon(int index) const {
    const auto lines = rscr->GetComponentsInChildren<LineView>(true);
    // A row above the first line gives a negative number, which turns huge as size_t and fails the
    // check below.
    const auto line = size_t(index / columns - rscr->CurrentItemIdx());
    if (size_t(index) >= devils_.size() || line >= lines.size()) return {};
    return lines[line]->icons_[size_t(index % columns)];
}

}  // namespace Ashgrove::Game::DevilList

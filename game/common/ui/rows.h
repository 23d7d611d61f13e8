#pragma once

#include "engine/animation/Animator.h"
#include "framework/ugui/ReuseScroll.h"
#include "game/common/words.h"

// Lists whose rows are dressed from the screen's state.
//
//     dressRows<ItemView>(*list, [this](ItemView& row, size_t index) { row.Setup(shown_[index]); });   // once
//     showRows(*list, shown_.size());
namespace Ashgrove {

template <class Row>
void dressRows(ZORNFW::uGUI::ReuseScroll& list, std::function<void(Row& row, size_t index)> dress) {
    list.onStartItem = list.onUpdateItem = [dress = std::move(dress)](int index, const Ref<Node>& row) {
        if (row->isActiveSelf()) dress(*row->get<Row>(), size_t(index));  // a spare one is hidden
    };
}

// From the top, or from another item on.
inline void showRows(ZORNFW::uGUI::ReuseScroll& list, size_t count, size_t first = 0) {
    list.Clear();
    list.Setup(int(count), int(first));
}

// After a change: as many as before stay scrolled as they are.
inline void updateRows(ZORNFW::uGUI::ReuseScroll& list, size_t count) {
    int(count) == list.count() ? list.Refresh() : showRows(list, count);
}

// The list shows others than before, so its rows come in. Those that scrolling brings, or a change, are simply there.
inline void enterRows(const ZORNFW::uGUI::ReuseScroll& list) {
    for (const auto& row : list.ContentRoot()->children())
        if (const auto animator = row->get<engine::Animator>(); animator && row->isActive()) animator->trigger("entry");
}

}  // namespace Ashgrove

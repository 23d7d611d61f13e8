#pragma once

#include "framework/ugui/ReuseScroll.h"
#include "game/common/words.h"

namespace Ashgrove::Scenes::Fusion {

// A list whose rows are dressed from the screen's state.
template <class Row>
class Rows {
public:
    void open(const Ref<ZORNFW::uGUI::ReuseScroll>& list, std::function<void(Row&, size_t index)> dress) {
        list_ = list;
        list->onStartItem = list->onUpdateItem = [this, dress](int index, const Ref<Node>& row) {
            row->setActive(index >= 0 && index < count_);
            if (row->isActiveSelf()) dress(*row->get<Row>(), size_t(index));
        };
    }
    // As many as before stay scrolled as they are.
    void show(size_t count) {
        if (std::exchange(count_, int(count)) != count_) {
            list_->Clear();
            return list_->Setup(count_, 0);
        }
        for (int index = list_->CurrentItemIdx(); const auto& row : list_->template GetComponentsInChildren<Row>(true))
            list_->onUpdateItem(index++, &row->node());
    }

private:
    Ref<ZORNFW::uGUI::ReuseScroll> list_;
    int count_ = -1;
};

}  // namespace Ashgrove::Scenes::Fusion

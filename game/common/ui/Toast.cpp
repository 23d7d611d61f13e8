/*
 * Moves banners through three lists: add() queues them in newList_, update() brings them to
 * dispList_ one at a time, and those that are over wait in reservedList_ until take() hands them
 * out again. initialize() must run first, with a splitTime above 0, since it is a divisor.
 */
#include "game/common/ui/Toast.h"

#include "engine/world/World.h"
#include "game/common/ui/ObjectUtil.h"

namespace Ashgrove::Common::UI {

void ToastList::initialize(float splitTime, float gap) {
    addSplitTime_ = splitTime;
    gap_ = gap;
    // An older banner rises one gap in the time between two entries: 28 units in 0.2 seconds make
    // 140 a second.
    moveSpeed_ = gap / splitTime;
}

engine::Ref<ToastItem> ToastList::take() {
    if (reservedList_.empty()) {
        const auto made = itemPrefab_->create(root_);
        firstY_ = made->localPosition().y;
        return made->get<ToastItem>();
    }
    const auto item = reservedList_.back();
    reservedList_.pop_back();
    return item;
}

void ToastList::add(const engine::Ref<ToastItem>& item) {
    item->node().setActive(false);
    if (newList_.empty()) time_ = addSplitTime_;  // it enters at once
    newList_.push_back(item);
}

void ToastList::update() {
    if (!dispList_.empty() && dispList_.front()->isEnd()) retire(dispList_);
    time_ += engine::frameTime().unscaledDelta;
    if (time_ < addSplitTime_) return;
    // Keeps the remainder, so that uneven frames don't slow the pace.
    time_ -= addSplitTime_;
    if (newList_.empty()) return;

    const auto item = newList_.front();
    newList_.pop_front();
    dispList_.push_back(item);
    item->node().setSiblingIndex(root_->childCount());
    item->start(firstY_, moveSpeed_);
    // Must follow start(), which resets nextY_. With three banners and a gap of 28, the oldest
    // goes to firstY_ + 56, the next to firstY_ + 28, and the newest stays at firstY_.
    for (size_t i = 0; i < dispList_.size(); ++i)
        dispList_[i]->nextY_ = firstY_ + float(dispList_.size() - 1 - i) * gap_;
}

void ToastList::clear() {
    while (!dispList_.empty()) retire(dispList_);
    while (!newList_.empty()) retire(newList_);
}

void ToastList::retire(Items& items) {
    items.front()->node().setActive(false);
    reservedList_.push_back(items.front());
    items.pop_front();
}

}  // namespace Ashgrove::Common::UI

/*
 * Keeps rows only for the part of the list in view. Scrolling ends in search, which walks down the
 * row heights to find the first and last visible index, and keep then brings items_ to that range
 * through the adaptor. Small moves start the walk near the present rows, larger ones at row 0.
 * items_ holds consecutive indexes in rising order, which the other methods rely on.
 */
#include "game/common/ui/DynamicScrollRect.h"

#include "engine/world/Node.h"

using engine::Node;
using engine::Ref;

namespace Ashgrove::Utility {

void DynamicScrollRect::initialize(std::shared_ptr<IListAdaptor> adaptor) {
    if (adaptor_) {
        // The old rows go back to the adaptor that made them, so this comes before the exchange.
        // The old listener goes too, else each move would call scrolled twice.
        clear();
        onChange.clear();
    }
    adaptor_ = std::move(adaptor);
    if (adaptor_) {
        content->rect()->setSizeDelta({view().size().x, adaptor_->getTotalHeight()});
        relayout();
        onChange.add([this](glm::vec2 position) { scrolled(position.y); });
    }
    prevPosition_ = normalizedPosition().y;
}

// A move as large as the view's share of the content searches from the top. With a view of 500 in
// a content of 5000 the share is 0.1, so a change of 0.05 in the normalized position takes
// updateLayout.
void DynamicScrollRect::scrolled(float position) {
    const float moved = std::abs(position - std::exchange(prevPosition_, position));
    const float height = content->rect()->size().y;
    const float share = height > Epsilon ? view().size().y / height : 0;
    share <= moved + Epsilon ? relayout() : updateLayout();
}

void DynamicScrollRect::relayout() {
    if (adaptor_) search(0);
}

void DynamicScrollRect::updateLayout() {
    if (items_.empty()) return relayout();
    const int from = std::max(0, items_.front().index_ - adaptor_->getOverCount());
    // If the row to start from begins below the view's upper edge, rows above it may be missing,
    // so all are searched.
    const bool isAbove = from == 0 || adaptor_->getTop(from) <= content->rect()->anchoredPosition().y;
    isAbove ? search(from) : relayout();
}

// Keeps the rows in the view, none of which comes before this one.
void DynamicScrollRect::search(int from) {
    const float begin = content->rect()->anchoredPosition().y, end = begin + view().size().y;
    int first = -1, last = -1;
    float top = from > 0 ? adaptor_->getTop(from) : 0;
    for (int i = from; i < adaptor_->size() && top <= end; ++i) {
        // From here top is where the next row begins. With heights of 100, spacing 10 and a view
        // from 250 to 450, rows 0 and 1 end at 110 and 220 and are passed over; rows 2 to 4 stay,
        // as row 5 begins at 550.
        top += adaptor_->getHeight(i) + adaptor_->getSpacing();
        if (begin - Epsilon > top) continue;
        if (first < 0) first = i;
        last = i;
    }
    first < 0 ? clear() : keep(first, last);
}

void DynamicScrollRect::keep(int first, int last) {
    std::erase_if(items_, [&](const Item& item) {
        const bool goes = item.index_ < first || item.index_ > last;
        if (goes) adaptor_->destroy(item.rect_);
        return goes;
    });
    // If no row was left, this makes the whole range, so that front() below has a row to give.
    for (int i = items_.empty() ? first : items_.back().index_ + 1; i <= last; ++i)
        items_.push_back({i, make(i, false)});
    for (int i = items_.front().index_ - 1; i >= first; --i) items_.insert(items_.begin(), {i, make(i, true)});
    // Positions count from the content's middle: in a content of 1000, a row of height 50 with its
    // top at 100 lies at 500 - 100 - 25 = 375.
    const float height = content->rect()->size().y;
    for (const Item& item : items_)
        item.rect_->rect()->setAnchoredPosition(
            {0, height / 2 - adaptor_->getTop(item.index_) - adaptor_->getHeight(item.index_) / 2});
}

Ref<Node> DynamicScrollRect::make(int index, bool isFirst) {
    const Ref<Node> row = adaptor_->create(index);
    row->setParent(content, false);
    row->setLocalScale({1, 1, 1});
    row->setSiblingIndex(isFirst ? 0 : content->childCount());
    return row;
}

void DynamicScrollRect::clear() {
    for (const Item& item : items_) adaptor_->destroy(item.rect_);
    items_.clear();
}

}  // namespace Ashgrove::Utility

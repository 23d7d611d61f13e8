/*
 * Shows a long list on a few rows by moving them along the content as it scrolls. Setup places the
 * rows for the first items, sizes the content for all items and scrolls to the focus; from then on
 * shift, run in each lateUpdate, compares the scrolled way with currentItem_ and carries rows from
 * one end to the other. The row at position i of itemList_ stands for item currentItem_ + i, and
 * every change to one must keep the other in step.
 */
#include "framework/ugui/ReuseScroll.h"

#include "engine/base/numbers.h"
#include "engine/world/Node.h"
#include "framework/ugui/AlphaMask.h"
#include "framework/ugui/Manager.h"

using engine::Node;
using engine::Ref;

namespace ZORNFW::uGUI {

bool readValue(std::string_view text, ReuseScroll::Padding& value) {
    const auto numbers = engine::parseNumbers(text);
    if (!numbers || numbers->size() != 2) return false;
    value = {numbers->at(0), numbers->at(1)};
    return true;
}

void ReuseScroll::created() {
    scroll_ = node().get<engine::ScrollView>();
    turn();
}

void ReuseScroll::turn() {
    scroll_->horizontal = direction == Direction::Horizontal;
    scroll_->vertical = direction == Direction::Vertical;
    // A loop has to run on past both ends of the content, so it can't be pulled back there.
    scroll_->movement = loop ? engine::ScrollView::Movement::Free : engine::ScrollView::Movement::Elastic;
}

void ReuseScroll::Setup(int itemNum, int focusIndex) { Setup(itemNum, slotTemplate, focusIndex); }

void ReuseScroll::Setup(int itemNum, const std::string& rowTemplate, int focusIndex) {
    std::vector<Ref<Node>> rows;
    for (int i = 0; i < reuseItemNum; ++i) rows.push_back(Manager::Create(rowTemplate, {.root = ContentRoot()}));
    Setup(itemNum, rows, focusIndex);
}

void ReuseScroll::Setup(int itemNum, const std::vector<Ref<Node>>& rows, int focusIndex) {
    if (rows.empty()) return;
    turn();
    // Only forgets the old rows; Clear is what destroys them.
    itemList_.clear();
    currentItem_ = 0;
    itemNum_ = itemNum;
    reuseItemNum = int(rows.size());
    for (int i = 0; i < reuseItemNum; ++i) {
        const Ref<Node>& row = rows[size_t(i)];
        row->setName(std::to_string(i));
        row->setParent(ContentRoot(), false);
        place(row, i);
        row->setActive(hasItem(i));
        if (onStartItem) onStartItem(i, row);
        itemList_.push_back(row);
    }
    resizeContent();
    focus(focusIndex);
}

void ReuseScroll::Resize(int itemNum, int focusIndex) {
    itemNum_ = itemNum;
    resizeContent();
    focus(focusIndex);
    // shift touches just the rows that change their item, so the others need this when the count
    // changes.
    for (int index = currentItem_; const Ref<Node>& row : itemList_) row->setActive(hasItem(index++));
    Refresh();
}

void ReuseScroll::Refresh() {
    // First, so that the rows already stand for the items at the new place when they are filled.
    shift();
    for (int i = 0; i < int(itemList_.size()); ++i)
        if (const int index = currentItem_ + i; index >= 0 && index < itemNum_ && onUpdateItem)
            onUpdateItem(index, itemList_[size_t(i)]);
}

void ReuseScroll::Clear() {
    for (const Ref<Node>& slot : itemList_)
        if (slot) slot->destroy();
    itemList_.clear();
    currentItem_ = 0;
    ContentRoot()->rect()->setSizeDelta({0, 0});  // as wide as the view, if it was
    ContentRoot()->setLocalPosition({0, 0, 0});
    // Or a single row would slide in from the middle, and take no taps meanwhile.
    if (direction == Direction::Vertical)
        ContentRoot()->rect()->setAnchoredPosition({ContentRoot()->rect()->anchoredPosition().x, 0});
}

void ReuseScroll::resizeContent() {
    // Kept and put back at the end, so that new anchors and a new length don't make the list jump.
    const glm::vec3 position = ContentRoot()->localPosition();
    engine::RectTransform& rect = *ContentRoot()->rect();
    const float length = size * float(itemNum_) + padding.total();
    if (direction == Direction::Vertical) {
        // With both anchors on the top edge, the size delta is the whole length and not an
        // addition to the parent's.
        rect.setAnchors({rect.anchorMin().x, 1}, {rect.anchorMax().x, 1});
        rect.setSizeDelta({rect.sizeDelta().x, length});
    } else {
        rect.setAnchors({0, rect.anchorMin().y}, {0, rect.anchorMax().y});
        rect.setSizeDelta({length, rect.sizeDelta().y});
    }
    ContentRoot()->setLocalPosition(position);
}

void ReuseScroll::focus(int index) {
    if (itemNum_ == 1) return;  // it is where it is
    // Of 10 items, index 3 gives 6/9 vertically, where 1 is the top, and 3/9 horizontally. A
    // single item would divide by 0, hence the return above.
    const float last = float(itemNum_ - 1);
    if (direction == Direction::Vertical)
        scroll_->setVerticalPosition((last - float(index)) / last);
    else
        scroll_->setHorizontalPosition(float(index) / last);
}

// 0 at the start of the list, and less the further it is scrolled.
float ReuseScroll::offset() const {
    const glm::vec2 position = ContentRoot()->rect()->anchoredPosition();
    return direction == Direction::Vertical ? -position.y : position.x;
}

// Keeps the first row between none and two items above the view.
void ReuseScroll::shift() {
    // A size of 0 gives infinity or NaN here, which the next line turns away before it can be
    // converted to int.
    const float scrolled = -offset() / size;  // in items
    if (itemList_.empty() || size <= 0 || !std::isfinite(scrolled)) return;
    int target = currentItem_;
    constexpr float nothing = 0.001f;
    // From item 0, scrolled to 5.3, this gives 6 - 2 = 4; back at 3.4, the next line gives 3. The
    // small margin keeps rounding at a border from moving rows to and fro.
    if (scrolled > float(target + 2) + nothing) target = int(std::ceil(scrolled)) - 2;
    if (scrolled < float(target) - nothing) target = int(std::floor(scrolled));

    // After a long way, rows that would be filled several times are only filled the last time.
    const int rows = int(itemList_.size());
    // With 6 rows, going from 0 to 20 skips 14: the rows turn by 14 % 6 = 2, and the six steps
    // left fill items 20 to 25.
    const int skipped = std::max(std::abs(target - currentItem_) - rows, 0);
    const auto begin = itemList_.begin(), end = itemList_.end();
    if (target > currentItem_) {
        std::rotate(begin, begin + skipped % rows, end);
        // onUpdateItem runs within these loops and must not call Setup or Clear, as begin and end
        // have to stay valid.
        for (currentItem_ += skipped; currentItem_ < target; ++currentItem_) {
            std::rotate(begin, begin + 1, end);
            place(itemList_.back(), currentItem_ + rows);
            fill(itemList_.back(), currentItem_ + rows);
        }
    } else {
        std::rotate(begin, end - skipped % rows, end);
        for (currentItem_ -= skipped; currentItem_ > target;) {
            std::rotate(begin, end - 1, end);
            // Lowered before placing, since the row now in front shows the item before the old
            // first one.
            --currentItem_;
            place(itemList_.front(), currentItem_);
            fill(itemList_.front(), currentItem_);
        }
    }
}

void ReuseScroll::place(const Ref<Node>& slot, int index) {
    // With a size of 100 and a start padding of 10, item 3 lies at 310; indexes below 0 lie before
    // the start.
    const float way = size * float(index) + padding.start;
    slot->rect()->setAnchoredPosition(direction == Direction::Vertical ? glm::vec2(0, -way) : glm::vec2(way, 0));
}

void ReuseScroll::fill(const Ref<Node>& slot, int index) {
    // Without a loop, a row pulled past either end is hidden rather than filled.
    if (!loop) slot->setActive(hasItem(index));
    if (hasItem(index) && onUpdateItem) onUpdateItem(index, slot);
    if (const auto faded = slot->get<AlphaMaskItem>()) faded->Apply();
}

}  // namespace ZORNFW::uGUI

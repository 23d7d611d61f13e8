#include "framework/ugui/TableViewController.h"

#include "engine/base/numbers.h"
#include "framework/ugui/Manager.h"

using engine::Node;
using engine::Ref;

namespace ZORNFW::uGUI {

bool readValue(std::string_view text, TableRows::Padding& value) {
    const auto numbers = engine::parseNumbers(text);
    if (!numbers || numbers->size() != 4) return false;
    value = {int(numbers->at(0)), int(numbers->at(1)), int(numbers->at(2)), int(numbers->at(3))};
    return true;
}

engine::ScrollView& TableRows::CachedScrollRect() {
    if (scroll_) return *scroll_;
    scroll_ = node().get<engine::ScrollView>();
    direction_ = scroll_->vertical ? Direction::Vertical : Direction::Horizontal;
    scroll_->horizontal = !scroll_->vertical;
    contentSize_ = scroll_->content->rect()->size();
    scroll_->onChange.add([this](glm::vec2 position) { scrolled(position); });
    return *scroll_;
}

void TableRows::Clear() {
    for (const Ref<Node>& child : CachedScrollRect().content->children()) child->destroy();
    cells_.clear();
}

void TableRows::UpdateContentSize() {
    engine::RectTransform& rect = *CachedScrollRect().content->rect();
    const int axis = isVertical() ? 1 : 0;
    float length = float(isVertical() ? padding.top + padding.bottom : padding.left + padding.right);
    for (int i = 0; i < count(); ++i) length += CellSizeAtIndex(i) + (i > 0 ? spacing : 0);
    if (rect.anchorMin()[axis] != rect.anchorMax()[axis]) length -= contentSize_[axis];
    glm::vec2 size = rect.sizeDelta();
    size[axis] = length;
    rect.setSizeDelta(size);
}

void TableRows::UpdateContents() {
    UpdateContentSize();
    if (cells_.empty()) {
        const Window window = this->window();
        float start = float(isVertical() ? padding.top : padding.left);
        for (int i = 0; i < count(); ++i) {
            const float end = start + CellSizeAtIndex(i);
            if (start <= window.to && end >= window.from) {
                cells_.push_back(create(i));
                startAt(*cells_.back(), start);
                break;
            }
            start = end + spacing;
        }
    } else {
        bind(*cells_.front(), cells_.front()->DataIndex);
        for (size_t i = 1; i < cells_.size(); ++i) {
            bind(*cells_[i], cells_[i - 1]->DataIndex + 1);
            startAt(*cells_[i], end(*cells_[i - 1]) + spacing);
        }
    }
    fill();
}

TableRows::Window TableRows::window() {
    const glm::vec2 position = CachedScrollRect().content->rect()->anchoredPosition();
    const glm::vec2 size = node().rect()->size();
    const float from = isVertical() ? position.y : -position.x;
    return {from, from + (isVertical() ? size.y : size.x)};
}

Ref<TableRow> TableRows::create(int index) {
    const Ref<TableRow> row = createRow(Manager::Create(cellBase, {.root = CachedScrollRect().content}), index);
    bind(*row, index);
    return row;
}

// A row whose index lies outside the data is hidden, but keeps its place among the others.
void TableRows::bind(TableRow& row, int index) {
    row.DataIndex = index;
    const bool isItem = index >= 0 && index < count();
    row.node().setActive(isItem);
    if (!isItem) return;
    show(row, index);
    isVertical() ? row.SetHeight(CellSizeAtIndex(index)) : row.SetWidth(CellSizeAtIndex(index));
}

// Adds rows until the window is covered.
void TableRows::fill() {
    if (cells_.empty()) return;
    const Window window = this->window();
    // Rows without any length would never cover it.
    const auto hasRoom = [&] { return float(cells_.size()) <= window.to - window.from; };
    while (hasRoom() && cells_.back()->DataIndex + 1 < count() && end(*cells_.back()) + spacing <= window.to) {
        const float place = end(*cells_.back()) + spacing;
        cells_.push_back(create(cells_.back()->DataIndex + 1));
        startAt(*cells_.back(), place);
    }
    while (hasRoom() && cells_.front()->DataIndex > 0 && start(*cells_.front()) - spacing >= window.from) {
        const float place = start(*cells_.front()) - spacing;
        cells_.push_front(create(cells_.front()->DataIndex - 1));
        endAt(*cells_.front(), place);
    }
}

void TableRows::scrolled(glm::vec2 position) {
    const bool isForward = isVertical() ? position.y < prevScrollPos_.y : position.x > prevScrollPos_.x;
    prevScrollPos_ = position;
    if (cells_.empty()) return;
    isForward ? recycleForward() : recycleBackward();
    fill();
}

void TableRows::recycleForward() {
    const Window window = this->window();
    while (end(*cells_.front()) < window.from) {
        const Ref<TableRow> row = cells_.front(), last = cells_.back();
        const float before = end(*last);
        bind(*row, last->DataIndex + 1);
        startAt(*row, before + spacing);
        cells_.pop_front();
        cells_.push_back(row);
        if (row->DataIndex >= count() && end(*row) <= before) break;  // nothing would ever reach the window
    }
}

void TableRows::recycleBackward() {
    const Window window = this->window();
    while (start(*cells_.back()) > window.to) {
        const Ref<TableRow> row = cells_.back(), first = cells_.front();
        const float before = start(*first);
        bind(*row, first->DataIndex - 1);
        endAt(*row, before - spacing);
        cells_.pop_back();
        cells_.push_front(row);
        if (row->DataIndex < 0 && start(*row) >= before) break;
    }
}

}  // namespace ZORNFW::uGUI

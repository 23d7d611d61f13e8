/*
 * Places a node's children in a line or a grid, one axis at a time. Both layouts work out how much
 * room the children need, let start() align that block inside the edges, and hand each child to
 * put(). preferredSize() adds the edges while start() subtracts them itself, so arrange() takes
 * them off in between. The setters call markCanvas() to report a change.
 */
#include "engine/canvas/LayoutGroup.h"

#include "engine/canvas/LayoutElement.h"
#include "engine/world/Node.h"

namespace engine {

void LayoutGroup::setSpace(LayoutSpace space) {
    if (space == space_) return;
    space_ = space;
    markCanvas();
}

// The order of the node's children is the order in the layout. Inactive and ignored ones leave no
// gap.
std::vector<Node*> LayoutGroup::children() const {
    std::vector<Node*> children;
    for (int i = 0; i < node().childCount(); ++i) {
        Node& child = *node().child(i);
        if (!child.isActive()) continue;
        const Ref<LayoutElement> element = child.get<LayoutElement>();
        if (!element || !element->isIgnored()) children.push_back(&child);
    }
    return children;
}

float LayoutGroup::edges(int axis) const { return axis == 0 ? space_.left + space_.right : space_.top + space_.bottom; }

// The free room is shared out by the alignment: in a width of 200 with edges of 10, children of
// 100 leave 80, and a share of 0.5 starts them at 10 + 40 = 50. The vertical share counts from the
// bottom, hence the 1 - share.y. If the children need too much, the free room is negative and they
// stick out.
float LayoutGroup::start(int axis, float size) const {
    const float free = node().makeRect().size()[axis] - edges(axis) - size;
    const glm::vec2 share = engine::share(space_.align);
    return axis == 0 ? space_.left + free * share.x : space_.top + free * (1 - share.y);
}

void LayoutGroup::put(Node& child, int axis, float start, float size) const {
    RectTransform& rect = child.makeRect();
    glm::vec2 anchorMin = rect.anchorMin(), anchorMax = rect.anchorMax(), delta = rect.sizeDelta(),
              position = rect.anchoredPosition();
    // With both anchors on one edge, sizeDelta is the size itself. The other axis is read and
    // written back unchanged.
    anchorMin[axis] = anchorMax[axis] = float(axis);  // left or top
    delta[axis] = size;
    // The position is that of the pivot, and y points up. From a start of 50, a size of 100 with
    // its pivot in the middle lies at 100 from the left, or at -100 from the top.
    position[axis] = axis == 0 ? start + size * rect.pivot().x : -start - size * (1 - rect.pivot().y);
    rect.setAnchors(anchorMin, anchorMax);
    rect.setSizeDelta(delta);
    rect.setAnchoredPosition(position);
}

void LineLayout::setSizesChildren(bool sizes) {
    sizesChildren_ = sizes;
    markCanvas();
}

void LineLayout::setFillsBreadth(bool fills) {
    fillsBreadth_ = fills;
    markCanvas();
}

float LineLayout::length(Node& child, int axis) const {
    // The qualifier is needed, since the member preferredSize() hides the function for nodes.
    return sizesChildren_ ? engine::preferredSize(child, axis) : child.makeRect().size()[axis];
}

float LineLayout::preferredSize(int axis) const {
    float size = 0;
    const std::vector<Node*> children = this->children();
    // Along the line the children add up; across it the largest counts. Three of 50 with a spacing
    // of 10 and edges of 20 in all need 150 + 20 + 20 = 190.
    for (Node* child : children)
        size = axis == axis_ ? size + length(*child, axis) : std::max(size, length(*child, axis));
    if (axis == axis_ && !children.empty()) size += space().spacing[axis] * float(children.size() - 1);
    return size + edges(axis);
}

void LineLayout::arrange(int axis) {
    const std::vector<Node*> children = this->children();
    // Across the line each child is aligned by itself, so small ones can be centred beside large
    // ones.
    if (axis != axis_) {
        const float breadth = node().makeRect().size()[axis] - edges(axis);
        for (Node* child : children) {
            const float size = fillsBreadth_ ? breadth : length(*child, axis);
            put(*child, axis, start(axis, size), size);
        }
        return;
    }
    float place = start(axis, preferredSize(axis) - edges(axis));
    for (Node* child : children) {
        const float size = length(*child, axis);
        put(*child, axis, place, size);
        place += size + space().spacing[axis];
    }
}

void GridLayout::setCellSize(glm::vec2 size) {
    cellSize_ = size;
    markCanvas();
}

void GridLayout::setColumns(int columns) {
    columns_ = columns;
    markCanvas();
}

int GridLayout::fittingColumns() const {
    if (columns_ > 0) return columns_;
    // The last column needs no spacing after it, so one spacing is added to the room: a width of
    // 320 with cells of 100 and a spacing of 10 gives 330 / 110 = 3 columns.
    const float room = node().makeRect().size().x - edges(0) + space().spacing.x;
    // The 0.01 keeps a rounding error from costing a column that just fits. The lower bounds
    // prevent a division by zero and a grid without columns.
    return std::max(1, int((room + 0.01f) / std::max(1.0f, cellSize_.x + space().spacing.x)));
}

float GridLayout::preferredSize(int axis) const {
    const int cells = int(children().size()), columns = std::min(fittingColumns(), cells);
    // Rows are rounded up: 7 cells in 3 columns give (7 + 2) / 3 = 3. Without cells there are 0
    // columns, so the division must be avoided.
    const int count = axis == 0 || cells == 0 ? columns : (cells + columns - 1) / columns;
    return edges(axis) + float(count) * cellSize_[axis] + float(std::max(0, count - 1)) * space().spacing[axis];
}

void GridLayout::arrange(int axis) {
    const int columns = fittingColumns();
    const float first = start(axis, preferredSize(axis) - edges(axis));
    int i = 0;
    for (Node* child : children()) {
        const int cell = axis == 0 ? i % columns : i / columns;
        put(*child, axis, first + float(cell) * (cellSize_[axis] + space().spacing[axis]), cellSize_[axis]);
        ++i;
    }
}

}  // namespace engine

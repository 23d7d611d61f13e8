#pragma once

#include "engine/world/Component.h"
#include "engine/world/Node.h"

namespace ZORNFW::uGUI {

// Where a row of a table lies: edges in the coordinates of the content, whose top left is zero, with y up.
class TableRow : public engine::Component {
public:
    int DataIndex = 0;

    engine::RectTransform& CachedRectTransform() const { return *node().rect(); }
    float Height() const { return CachedRectTransform().size().y; }
    float Width() const { return CachedRectTransform().size().x; }
    void SetHeight(float height) { CachedRectTransform().setSize({Width(), height}); }
    void SetWidth(float width) { CachedRectTransform().setSize({width, Height()}); }

    float Top() const { return place().y + CachedRectTransform().rect().max.y; }
    float Bottom() const { return place().y + CachedRectTransform().rect().min.y; }
    float Left() const { return place().x + CachedRectTransform().rect().min.x; }
    float Right() const { return place().x + CachedRectTransform().rect().max.x; }
    void SetTop(float top) { move(1, top - Top()); }
    void SetBottom(float bottom) { move(1, bottom - Bottom()); }
    void SetLeft(float left) { move(0, left - Left()); }
    void SetRight(float right) { move(0, right - Right()); }

private:
    glm::vec2 place() const { return CachedRectTransform().anchoredPosition(); }
    void move(int axis, float way) {
        glm::vec2 place = this->place();
        place[axis] += way;
        CachedRectTransform().setAnchoredPosition(place);
    }
};

// A row that shows one item.
template <class T>
class TableViewCell : public TableRow {
public:
    virtual void UpdateContent(const T&, int /*index*/) {}
};

}  // namespace ZORNFW::uGUI

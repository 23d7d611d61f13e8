#pragma once

#include <vector>

#include "engine/base/Align.h"
#include "engine/canvas/LayoutPart.h"

namespace engine {

// What all layout groups have in common.
struct LayoutSpace {
    float left = 0, right = 0, top = 0, bottom = 0;  // kept free at the edges
    glm::vec2 spacing{0};                            // between children
    Align align = Align::UpperLeft;                  // of all of them, where there is more room than they need

    friend bool operator==(const LayoutSpace&, const LayoutSpace&) = default;
};

// Arranges the active children of its node.
class LayoutGroup : public LayoutPart {
public:
    const LayoutSpace& space() const { return space_; }
    void setSpace(LayoutSpace space);

protected:
    std::vector<Node*> children() const;
    float edges(int axis) const;
    // Where the children start, as a distance from the left or the top, if together they are this large.
    float start(int axis, float size) const;
    // Gives a child its place and size along an axis.
    void put(Node& child, int axis, float start, float size) const;

private:
    LayoutSpace space_;
};

// Puts the children in a row from left to right, or in a column from top to bottom.
class LineLayout : public LayoutGroup {
public:
    explicit LineLayout(int axis) : axis_(axis) {}

    // Whether children get the size that they would like; otherwise they keep theirs.
    bool sizesChildren() const { return sizesChildren_; }
    void setSizesChildren(bool sizes);
    // Whether they get the whole breadth of the line.
    bool fillsBreadth() const { return fillsBreadth_; }
    void setFillsBreadth(bool fills);

    float preferredSize(int axis) const override;
    void arrange(int axis) override;

private:
    float length(Node& child, int axis) const;

    int axis_;
    bool sizesChildren_ = true, fillsBreadth_ = false;
};
struct HorizontalLayout : LineLayout {
    HorizontalLayout() : LineLayout(0) {}
};
struct VerticalLayout : LineLayout {
    VerticalLayout() : LineLayout(1) {}
};

// Puts the children in cells of one size, row by row.
class GridLayout : public LayoutGroup {
public:
    glm::vec2 cellSize() const { return cellSize_; }
    void setCellSize(glm::vec2 size);
    int columns() const { return columns_; }
    void setColumns(int columns);  // 0: as many as there is room for

    float preferredSize(int axis) const override;
    void arrange(int axis) override;

private:
    int fittingColumns() const;

    glm::vec2 cellSize_{100};
    int columns_ = 0;
};

}  // namespace engine

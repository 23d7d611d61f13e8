#pragma once

#include <deque>
#include <functional>
#include <string>

#include "engine/canvas/ScrollView.h"
#include "framework/ugui/TableViewCell.h"

namespace ZORNFW::uGUI {

// Lays out rows of different lengths, and has only as many as the view needs. Lengths and places are measured along the
// list, from its start.
class TableRows : public engine::Component {
public:
    enum class Direction { Vertical, Horizontal };
    struct Padding {
        int left = 0, top = 0, right = 0, bottom = 0;
    };

    Padding padding;
    float spacing = 0;
    std::string cellBase;  // the template of a row
    FIELDS(padding, spacing, cellBase)

    void Clear();
    Direction ScrollDirection() const { return direction_; }
    engine::ScrollView& CachedScrollRect();

protected:
    // After the data changed: the whole list, or its length alone.
    void UpdateContents();
    void UpdateContentSize();
    // The length of an item; 0 for an index outside the data.
    virtual float CellSizeAtIndex(int /*index*/) const { return 0; }

    virtual int count() const = 0;
    virtual engine::Ref<TableRow> createRow(const engine::Ref<engine::Node>& node, int index) = 0;
    virtual void show(TableRow& row, int index) = 0;

    void started() override { CachedScrollRect(); }

private:
    struct Window {
        float from, to;
    };
    Window window();
    bool isVertical() const { return direction_ == Direction::Vertical; }
    float start(const TableRow& row) const { return isVertical() ? -row.Top() : row.Left(); }
    float end(const TableRow& row) const { return isVertical() ? -row.Bottom() : row.Right(); }
    void startAt(TableRow& row, float place) const { isVertical() ? row.SetTop(-place) : row.SetLeft(place); }
    void endAt(TableRow& row, float place) const { isVertical() ? row.SetBottom(-place) : row.SetRight(place); }

    engine::Ref<TableRow> create(int index);
    void bind(TableRow& row, int index);
    void fill();
    void scrolled(glm::vec2 position);
    void recycleForward();
    void recycleBackward();

    engine::Ref<engine::ScrollView> scroll_;
    std::deque<engine::Ref<TableRow>> cells_;  // in the order in which they are seen
    glm::vec2 contentSize_{0};                 // that the template gave it
    glm::vec2 prevScrollPos_{0};
    Direction direction_ = Direction::Vertical;
};

bool readValue(std::string_view text, TableRows::Padding& value);  // "left,top,right,bottom"

// A list in a scroll view whose rows may differ in length. A subclass fills tableData and says how long each row is.
//
//     class LogTable : public TableViewController<Line> {
//         float CellSizeAtIndex(int index) const override { ... }
//     };
template <class T>
class TableViewController : public TableRows {
public:
    using Cell = TableViewCell<T>;
    std::function<void(const engine::Ref<Cell>& row, int index)> onCreate;  // before it shows anything

protected:
    std::vector<T> tableData;

private:
    int count() const final { return int(tableData.size()); }
    engine::Ref<TableRow> createRow(const engine::Ref<engine::Node>& node, int index) final {
        const engine::Ref<Cell> row = node->get<Cell>();
        if (onCreate) onCreate(row, index);
        return row;
    }
    void show(TableRow& row, int index) final {
        static_cast<Cell&>(row).UpdateContent(tableData[size_t(index)], index);
    }
};

}  // namespace ZORNFW::uGUI

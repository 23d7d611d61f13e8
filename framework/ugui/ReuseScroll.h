#pragma once

#include <functional>
#include <string>

#include "engine/canvas/ScrollView.h"
#include "engine/world/Component.h"

namespace ZORNFW::uGUI {

// A list of any length on a few rows: one that leaves the view comes back at the other end with the next item on it.
// It lies on the node of the scroll view whose content the rows are.
//
//     list->onStartItem = list->onUpdateItem = [&](int index, const Ref<Node>& row) { fill(row, items[index]); };
//     list->Clear();
//     list->Setup(int(items.size()), 0);
class ReuseScroll : public engine::Component {
public:
    enum class Direction { Vertical, Horizontal };
    struct Padding {
        float start = 0, end = 0;
        float total() const { return start + end; }
    };
    using Filler = std::function<void(int index, const engine::Ref<engine::Node>& row)>;

    std::string slotTemplate;
    Direction direction = Direction::Vertical;
    int reuseItemNum = 0;  // rows that are made
    float size = 0;        // from one item to the next
    Padding padding;
    bool loop = false;  // without an end: indexes run on below 0 and beyond the count
    FIELDS(slotTemplate, direction, reuseItemNum, size, padding, loop)

    // A row was made, also a spare one beyond the count, which is hidden; a row shows another item now.
    Filler onStartItem, onUpdateItem;

    void Setup(int itemNum, int focusIndex);
    void Setup(int itemNum, const std::string& rowTemplate, int focusIndex);
    void Setup(int itemNum, const std::vector<engine::Ref<engine::Node>>& rows, int focusIndex);
    void Resize(int itemNum, int focusIndex);
    // Fills the rows anew.
    void Refresh();
    void Clear();

    template <class T>
    std::vector<engine::Ref<T>> GetComponentsInChildren(bool includeInactive = false) const {
        std::vector<engine::Ref<T>> found;
        for (const auto& slot : itemList_)
            for (const auto& one : slot->below<T>(includeInactive)) found.push_back(one);
        return found;
    }
    const engine::Ref<engine::Node>& ContentRoot() const { return scroll_->content; }
    int count() const { return itemNum_; }
    int CurrentItemIdx() const { return currentItem_; }  // on the first row

protected:
    void created() override;
    void lateUpdate() override { shift(); }

private:
    bool hasItem(int index) const { return loop || (index >= 0 && index < itemNum_); }
    void turn();
    float offset() const;
    void resizeContent();
    void focus(int index);
    void shift();
    void place(const engine::Ref<engine::Node>& slot, int index);
    void fill(const engine::Ref<engine::Node>& slot, int index);

    engine::Ref<engine::ScrollView> scroll_;
    std::vector<engine::Ref<engine::Node>> itemList_;  // in the order in which they are seen
    int currentItem_ = 0;
    int itemNum_ = 0;
};

constexpr std::string_view valueNames(ReuseScroll::Direction) { return "vertical, horizontal"; }
bool readValue(std::string_view text, ReuseScroll::Padding& value);  // "start,end"

}  // namespace ZORNFW::uGUI

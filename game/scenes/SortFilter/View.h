#pragma once

#include "engine/world/ComponentTable.h"
#include "game/common/ui/Tab.h"
#include "game/common/ui/parts.h"
#include "game/scenes/SortFilter/Argument.h"

namespace Ashgrove::Scenes::SortFilter {

// One thing to sort or filter by.
struct ItemView : engine::Component {
    Ref<engine::Text> label;
    FIELDS(label)
};

// What to sort by and in which direction, and below that, for lists that have them, four tabs of filters. Entries of
// one tab go together; choosing one in another tab drops them.
class View : public engine::Component {
public:
    void Setup(const Argument& argument);

    engine::Action<const Choice&> onDone;
    engine::Action<> onCancel;

private:
    void addSorts();
    void addTabs();
    void showOrder();
    void showFilters(int shownTab);
    void toggleFilter(int ofTab, size_t entry, bool isOn);
    void reset();

    Ref<engine::ToggleGroup> sorts;
    Ref<Node> goFilter, filters, goUp, goDown;
    Ref<Common::UI::Tab> tab;
    Ref<engine::Text> txtOrder;
    Ref<engine::Button> btnOrder, btnReset, btnOk, btnCancel;
    Ref<engine::Animator> anim;
    float rowHeight = 0;  // of sorts, with the gap
    FIELDS(sorts, goFilter, filters, goUp, goDown, tab, txtOrder, btnOrder, btnReset, btnOk, btnCancel, anim, rowHeight)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}};

    Labels labels_;
    Choice choice_;
};

}  // namespace Ashgrove::Scenes::SortFilter

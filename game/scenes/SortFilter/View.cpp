/*
 * Edits its own copy of the caller's choice and hands that to onDone at the OK button; cancelling
 * hands over nothing. Setup builds the sort toggles, then the tabs, and each change of tab
 * rebuilds the filter toggles from the labels and the stored mask. Filter type and mask belong
 * together, since the bits count the entries of that one tab.
 */
#include "game/scenes/SortFilter/View.h"

#include "framework/ugui/Manager.h"
#include "game/common/ui/ObjectUtil.h"

namespace Ashgrove::Scenes::SortFilter {
namespace {

// A tab's chosen entries are kept as one bit each, so entries from the 33rd on are not shown.
constexpr size_t sortsInRow = 4, entriesInMask = 32;

Ref<engine::Toggle> addItem(const std::string& path, const std::string& label, const Ref<Node>& root) {
    const auto item = ZORNFW::uGUI::Manager::Create<ItemView>(path, {.root = root});
    item->label->setText(label);
    return item->node().get<engine::Toggle>();
}

}  // namespace

void View::Setup(const Argument& argument) {
    labels_ = argument.labels;
    choice_ = argument.choice;
    addSorts();
    addTabs();
    showOrder();
    btnOrder->onClick.add([this] {
        choice_.ascend = !choice_.ascend;
        showOrder();
    });
    btnReset->onClick.add([this] { reset(); });
    btnOk->onClick.add([this] { onDone(choice_); });
    btnCancel->onClick.add([this] { onCancel(); });
    anim->trigger("entry");
}

void View::addSorts() {
    for (int index = 0; const std::string& label : labels_.sorts) {
        const auto toggle = addItem("Prefabs/SortFilter/sort_item", label, &sorts->node());
        toggle->setGroup(sorts);
        // Set before onChange is added, so that the starting state does not run the handler.
        toggle->setOn(index == choice_.sortIndex);
        toggle->onChange.add([this, index](bool isOn) {
            if (isOn) choice_.sortIndex = index;
        });
        ++index;
    }
    engine::RectTransform& rect = *sorts->node().rect();
    // Rows are rounded up: 5 sorts give (5 + 3) / 4 = 2 rows, 4 give 1, and none gives 0.
    rect.setSizeDelta({rect.sizeDelta().x, rowHeight * float((labels_.sorts.size() + sortsInRow - 1) / sortsInRow)});
}

void View::addTabs() {
    // Unless both of the first two tabs have labels, the filters are hidden and a filter that came
    // with the argument is dropped.
    goFilter->setActive(!labels_.filters[0].empty() && !labels_.filters[1].empty());
    if (!goFilter->isActiveSelf()) {
        choice_.filterType = choice_.filterIndex = 0;
        return;
    }
    tab->SetTexts({"devil_filter_race", "devil_filter_attr", "devil_filter_skill", "devil_filter_other"});
    // A set bit disables its tab: a mask of 4 disables tab 2.
    for (int i = 0; i < int(labels_.filters.size()); ++i)
        if (labels_.filterMask >> i & 1) tab->Disable(i);
    tab->SetOn(choice_.filterType);
    showFilters(choice_.filterType);
    tab->onChangeTab = [this](int chosen) { showFilters(chosen); };
}

void View::showOrder() {
    txtOrder->setText(GetText(choice_.ascend ? "game_order_ascending" : "game_order_descending"));
    goUp->setActive(choice_.ascend);
    goDown->setActive(!choice_.ascend);
}

void View::showFilters(int shownTab) {
    Utility::ObjectUtil::destroyChildrenNow(*filters);
    filters->parent()->rect()->setAnchoredPosition({0, 0});
    if (size_t(shownTab) >= labels_.filters.size()) return;
    const auto& labels = labels_.filters[size_t(shownTab)];
    for (size_t entry = 0; entry < std::min(labels.size(), entriesInMask); ++entry) {
        const auto toggle = addItem("Prefabs/SortFilter/filter_item", labels[entry], filters);
        // A stored 5 turns on entries 0 and 2, and nothing in the other tabs.
        toggle->setOn(shownTab == choice_.filterType && choice_.filterIndex >> entry & 1);
        toggle->onChange.add([this, shownTab, entry](bool isOn) { toggleFilter(shownTab, entry, isOn); });
    }
}

void View::toggleFilter(int ofTab, size_t entry, bool isOn) {
    // With mask 5 stored for tab 0, turning on entry 1 of tab 2 first clears the mask, then leaves
    // tab 2 with mask 2.
    if (std::exchange(choice_.filterType, ofTab) != ofTab) choice_.filterIndex = 0;
    choice_.filterIndex = isOn ? choice_.filterIndex | 1 << entry : choice_.filterIndex & ~(1 << entry);
}

void View::reset() {
    // The sort and its direction stay as chosen.
    choice_.filterType = choice_.filterIndex = 0;
    tab->SetOn(0);
    showFilters(0);
}

}  // namespace Ashgrove::Scenes::SortFilter

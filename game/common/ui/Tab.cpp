/*
 * Connects a row of toggles to one chosen index. A toggle's change runs change(), which recolours
 * the tab's picture, records the index in selectIndex_ and calls onChangeTab. The other methods
 * look a tab up with find() and do nothing when there is none at that index.
 */
#include "game/common/ui/Tab.h"

#include "framework/text/Manager.h"
#include "framework/ugui/Manager.h"
#include "game/common/sound/SE.h"

namespace Ashgrove::Common::UI {

// The names must stay in the order of Num, as its value is the index: Num::Three is 1 and gives
// "Prefabs/Common/UI/tab_three".
engine::Ref<Tab> Tab::Create(Num num, const engine::Ref<engine::Node>& root) {
    static constexpr const char* names[] = {"two", "three", "four", "five"};
    return ZORNFW::uGUI::Manager::Create<Tab>(std::string("Prefabs/Common/UI/tab_") + names[int(num)], {.root = root});
}

void Tab::created() {
    for (int i = 0; i < int(tabs.size()); ++i) tabs[size_t(i)].tgl->onChange.add([this, i](bool on) { change(i, on); });
}

void Tab::change(int idx, bool on) {
    // The chosen one has a picture of its own.
    if (const auto& bg = find(idx)->bg) bg->setColor(on ? engine::clear : engine::white);
    // A tab going off leaves selectIndex_ alone, so the same tab going on again, after Clear() for
    // instance, isn't reported.
    if (!on || idx == selectIndex_) return;
    // The index is stored before listeners run. The first choice, from -1, is reported without a
    // sound; going from 0 to 2 is reported and heard.
    const bool isFirst = std::exchange(selectIndex_, idx) == -1;
    onChangeTab(idx);
    if (!isFirst) SE::Play(SE::Cue::SelectNormal);
}

void Tab::SetOn(int idx) {
    if (const Data* tab = find(idx)) tab->tgl->setOn(true);
}

void Tab::Clear() {
    for (const Data& tab : tabs) tab.tgl->setOn(false);
}

void Tab::SetText(int idx, const std::string& txt) {
    if (const Data* tab = find(idx); tab && tab->txt) tab->txt->setText(txt);
}

// Keys beyond the last tab are looked up as well, but SetText drops their texts.
void Tab::SetTexts(std::initializer_list<const char*> keys) {
    for (int i = 0; const char* key : keys) SetText(i++, ZORNFW::Text::Manager::GetText(key));
}

void Tab::enable(int idx, bool enabled) {
    SetInteractable(idx, enabled);
    const Data* tab = find(idx);
    // A tab without a text keeps the colour of its picture too.
    if (!tab || !tab->txt) return;
    const engine::Color color = enabled ? engine::white : engine::Color{0.3f, 0.3f, 0.3f, 1};
    tab->txt->setColor(color);
    if (tab->bg) tab->bg->setColor(color);
}

void Tab::EnableAll() {
    for (int i = 0; i < int(tabs.size()); ++i) Enable(i);
}

void Tab::DisableAll() {
    for (int i = 0; i < int(tabs.size()); ++i) Disable(i);
}

void Tab::SetInteractable(int idx, bool value) {
    if (const Data* tab = find(idx)) tab->tgl->setInteractable(value);
}

void Tab::showBadge(int idx, bool shown) {
    if (const Data* tab = find(idx)) tab->badge->setActive(shown);
}

void Tab::SetBadgeText(int idx, const std::string& text) {
    if (const Data* tab = find(idx)) tab->txtBadge->setText(text);
}

void Tab::SetLock(int idx, std::function<void()> onClick) {
    const Data* tab = find(idx);
    if (!tab) return;
    // Drops the handler of an earlier lock, so that a tap on the cover doesn't call both. It also
    // hides the cover and enables the toggle, so it must come before the lines that do the
    // opposite.
    ResetLock(idx);
    tab->locked->node().setActive(true);
    tab->tgl->setInteractable(false);
    if (onClick) tab->locked->onClick.add(std::move(onClick));
}

void Tab::ResetLock(int idx) {
    const Data* tab = find(idx);
    if (!tab) return;
    tab->tgl->setInteractable(true);
    tab->locked->node().setActive(false);
    tab->locked->onClick.clear();
}

void Tab::SetTag(int idx, const std::string& tag) {
    if (const Data* one = find(idx)) one->tgl->node().setTag(tag);
}

}  // namespace Ashgrove::Common::UI

/*
 * Shows the presents in reused rows and turns clicks and ticks into the callbacks that Control
 * sets. RefreshItems() copies a list, and fill() dresses a row for whichever index it now stands
 * for. The state therefore lies in the view: ticked_ holds indices into presents_, and both must
 * change together.
 */
#include "game/scenes/Present/View.h"

#include "framework/ugui/TextManager.h"
#include "game/common/labels/prizes.h"
#include "game/common/labels/texts.h"
#include "game/http/define/Game.h"

namespace Ashgrove::Scenes::Present {

void ItemView::created() {
    // The handlers are added once and call whatever action the row holds at that moment, so fill()
    // can give a reused row new actions without piling up old ones.
    ev->onClick.add([this] { onClickPresent(); });
    ev->onLongPress.add([this] { onLongPressPresent(); });
    check->onChange.add([this](bool isOn) { onToggleChanged(isOn); });
}

void ItemView::Setup(const SCPresent& present, bool is_check, bool is_social) {
    using namespace Server::Define::Game;
    using ZORNFW::uGUI::TextManager;
    icon->Setup(present, {.numDisp = false});
    icon->setTouchable(false);
    if (is_social)
        TextManager::SetText(txtTitle, present.type == PRIZE_TYPE_ACTIVITY ? "present_social_item" : "present_support");
    else
        TextManager::SetTextRaw(txtTitle, present.name.empty() ? Common::Context::PrizeToName(present) : present.name);
    txtNum->setText(std::to_string(present.num));
    TextManager::SetTextRaw(txtMessage, is_social ? Literal(present.message) : present.message);
    txtDate->setText(Common::Static::TimeToString(present.create_ts, "yyyy/MM/dd"));
    check->setOn(is_check);
    // Stamina presents take no long press, as Control has no detail to show for them.
    ev->isLongPressView = present.type != PRIZE_TYPE_STAMINA;
}

void View::Setup() {
    tab->SetTexts({"present_prize", "present_social"});
    // The first tab is chosen before the handler is set, so this choice doesn't reach Control.
    tab->SetOn(0);
    tab->onChangeTab = [this](int chosen) { onChangeTab(chosen); };
    btn_all_get->onClick.add([this] { onClickGet(presents_); });
    btn_select_get->onClick.add([this] { onClickGet(GetSelectList()); });
    dressRows<ItemView>(*rscr, [this](ItemView& row, size_t index) { fill(row, index); });
}

void View::RefreshItems(const Http::Array<SCPresent>& presents, bool is_social) {
    // The old value is compared with the new one, so the rows make their entrance only after a
    // change of tab, not after presents were received.
    const bool isAnotherTab = std::exchange(is_social_, is_social) != is_social;
    presents_.assign(presents.begin(), presents.end());
    // Of 120 presents the first 99 are kept, and the button for all passes on just these.
    presents_.resize(std::min(presents_.size(), LIST_ITEM_MAX));
    // Ticks are indices, which would point at other presents in the new list.
    ticked_.clear();
    goEmpty->setActive(presents_.empty());
    btn_all_get->setInteractable(!presents_.empty());
    btn_select_get->setInteractable(false);
    showRows(*rscr, presents_.size());
    if (isAnotherTab) enterRows(*rscr);
}

void View::fill(ItemView& row, size_t index) {
    // The actions are replaced before Setup() sets the box, so a change reported from there would
    // count for this index and not for the row's former one.
    row.onClickPresent = [this, index] { onClickPresent(presents_[index]); };
    row.onLongPressPresent = [this, index] { onLongPressPresent(presents_[index]); };
    row.onToggleChanged = [this, index](bool isOn) {
        isOn ? void(ticked_.insert(index)) : void(ticked_.erase(index));
        btn_select_get->setInteractable(!ticked_.empty());
    };
    row.Setup(presents_[index], ticked_.contains(index), is_social_);
}

Presents View::GetSelectList() const {
    Presents chosen;
    // The set yields the indices in ascending order, so the presents come in list order, however
    // they were ticked.
    for (const size_t index : ticked_) chosen.push_back(presents_[index]);
    return chosen;
}

}  // namespace Ashgrove::Scenes::Present

/*
 * Shows the items of one tab at a time in a scroll that reuses its rows. gather() copies the
 * current tab's items from all_ to shown_, and the scroll then fills each row from shown_ by its
 * place. A tap travels from the row's button through the row's onClickItem to the view's, which
 * carries the item.
 */
#include "game/scenes/ItemList/View.h"

#include "framework/ugui/TextManager.h"
#include "game/common/labels/prizes.h"
#include "game/features/playerinfo/Model.h"
#include "game/http/define/Game.h"
#include "game/http/define/Item.h"
#include "game/http/master/master.h"

namespace Ashgrove::Scenes::ItemList {
namespace {

using namespace Server::Define::Game;
namespace Context = Common::Context;
namespace Items = Server::Define::Item;

// The list type is checked too, because in other lists the same id can stand for something else.
bool leadsElsewhere(const SCPrizeItem& item) {
    return item.list_type == ITEM_LIST_TYPE_USE_ITEM &&
           (item.id == Items::AWAKEN_SECRET_TICKET || item.id == Items::AWAKEN_COMMAND_1D);
}

// The key of what its button says; none when it has none.
const char* actionOf(const SCPrizeItem& item) {
    // Checked first, since these items are also of the use type and would otherwise get the plain
    // use text.
    if (leadsElsewhere(item)) return "item_list_move_text";
    if (item.list_type == ITEM_LIST_TYPE_USE_ITEM || item.list_type == ITEM_LIST_TYPE_DEVIL_SOUL_ITEM)
        return "item_list_use_text";
    const auto& kind = Context::FindItem(item.id);
    // Of the battle items, only talk items that the master data knows can be sold, and contracts
    // are excepted.
    const bool sells = item.list_type == ITEM_LIST_TYPE_BATTLE_ITEM && kind &&
                       kind->effect_type == ITEM_EFFECT_TALK_ITEM && item.id != Items::CONTRACT;
    return sells ? "item_list_sell_text" : nullptr;
}

}  // namespace

void ItemView::created() {
    use_btn->onClick.add([this] { onClickItem(); });
}

void ItemView::Setting(const SCPrizeItem& item) {
    const auto look = Context::PrizeToString(item);
    icon->Setup(item, {.numDisp = false});
    ZORNFW::uGUI::TextManager::SetTextRaw(txt_name, look ? look->name : "");
    txt_desc->setText(Context::PrizeToDesc(item));
    // Counts above RES_MAX are shown as RES_MAX; the item itself keeps its real number.
    txt_num->setText(std::to_string(std::min(item.num, Game::PlayerInfo::Model::RES_MAX)));

    const char* action = actionOf(item);
    // Set both ways for each item, because a reused row still has the button state of the item it
    // showed before.
    use_btn->node().setActive(action != nullptr);
    if (action) txt_use->setText(GetText(action));
    icon_facility_move->setActive(leadsElsewhere(item));
}

void View::Setup(const Http::Array<SCPrizeItem>& item_list, Tab first_tab) {
    all_ = item_list;
    tab->SetTexts({"item_list_use", "item_list_battle", "item_list_devil", "item_list_material", "item_list_resource"});
    dressRows<ItemView>(*rscrV, [this](ItemView& row, size_t place) {
        row.Setting(shown_[place]);
        // The handler keeps its own copy of the item, so a tap still names the right one after
        // shown_ is gathered again.
        row.onClickItem = [this, item = shown_[place]] { onClickItem(item); };
    });
    // The handler is attached after the first tab is set, so the first rows come from the direct
    // call to ChangeTab() alone.
    tab->SetOn(int(first_tab));
    tab->onChangeTab = [this](int chosen) { ChangeTab(Tab(chosen)); };
    ChangeTab(first_tab);
}

void View::ChangeTab(Tab chosen) {
    current_ = chosen;
    gather();
    showRows(*rscrV, shown_.size());
    enterRows(*rscrV);
}

// Unlike ChangeTab(), refreshes the rows without calling enterRows() again.
void View::UpdateList() {
    gather();
    updateRows(*rscrV, shown_.size());
}

void View::gather() {
    shown_.clear();
    // Tabs count from 0 and list types from 1: battle_items is 1 and takes the items of list type
    // 2.
    for (const SCPrizeItem& item : all_)
        if (item.list_type == int(current_) + 1) shown_.push_back(item);
    goEmpty->setActive(shown_.empty());
}

}  // namespace Ashgrove::Scenes::ItemList

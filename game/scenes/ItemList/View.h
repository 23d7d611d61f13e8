#pragma once

#include "game/common/ui/Tab.h"
#include "game/common/ui/rows.h"
#include "game/features/prize/View.h"
#include "game/http/item/records.h"

namespace Ashgrove::Scenes::ItemList {

using Http::Item::SCPrizeItem;

// In the order of the rows' list_type, from 1.
enum class Tab { use_items, battle_items, devil_items, material_items, resource_items };

// One kind of item: what it is, how many the player has, and what can be done with it here.
class ItemView : public engine::Component {
public:
    engine::Action<> onClickItem;
    void Setting(const SCPrizeItem& item);

protected:
    void created() override;

private:
    Ref<Game::Prize::View> icon;
    Ref<engine::Text> txt_name, txt_desc, txt_num, txt_use;
    Ref<engine::Button> use_btn;
    Ref<Node> icon_facility_move;
    FIELDS(icon, txt_name, txt_desc, txt_num, txt_use, use_btn, icon_facility_move)
};

// Five tabs over the list of their items.
class View : public engine::Component {
public:
    engine::Action<const SCPrizeItem&> onClickItem;

    // The rows stay the caller's, who says when they have changed.
    void Setup(const Http::Array<SCPrizeItem>& item_list, Tab first_tab);
    void UpdateList();
    std::vector<Ref<Node>> tabs() const { return tab->node().children(); }

private:
    void ChangeTab(Tab chosen);
    void gather();

    Ref<Common::UI::Tab> tab;
    Ref<ZORNFW::uGUI::ReuseScroll> rscrV;
    Ref<Node> goEmpty;
    FIELDS(tab, rscrV, goEmpty)

    Tab current_ = Tab::use_items;
    Http::Array<SCPrizeItem> all_;
    std::vector<SCPrizeItem> shown_;
};

}  // namespace Ashgrove::Scenes::ItemList

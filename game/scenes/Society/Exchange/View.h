#pragma once

#include "engine/world/ComponentTable.h"
#include "game/common/ui/ButtonResource.h"
#include "game/common/ui/parts.h"
#include "game/common/ui/rows.h"
#include "game/features/payment/DialogView.h"
#include "game/http/shop/records.h"

namespace Ashgrove::Scenes::Society::Exchange {

using Http::Shop::SCProductItem;

// One good, with its price in fame.
class ItemView : public engine::Component {
public:
    void Setup(const SCProductItem& item, std::function<void()> onClick);

private:
    Ref<engine::Animator> anim;
    Ref<engine::RawImage> rimg;
    Ref<engine::Text> txtName, txtDesc, txtLimitDesc;
    Ref<Common::UI::ButtonResource> btn_exec;
    FIELDS(anim, rimg, txtName, txtDesc, txtLimitDesc, btn_exec)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}, {"anim", "soldout"}};
};

// Goods side by side.
class LineView : public engine::Component {
public:
    static constexpr size_t NUM = 2;
    std::array<Ref<ItemView>, NUM> itemViewArray;
    FIELDS(itemViewArray)
};

// All that the society offers.
class View : public engine::Component {
public:
    engine::Action<const SCProductItem&> onClick;

    // The list stays where the player has scrolled it to, while it is as long as before.
    void UpdateList(const Http::Array<SCProductItem>& exchange_list);

    Ref<Node> trsPurse;

private:
    void fill(const LineView& line, size_t first);

    Ref<ZORNFW::uGUI::ReuseScroll> rscrV;
    FIELDS(rscrV, trsPurse)
    std::vector<SCProductItem> goods_;
};

// Asks whether to give fame for a good, and shows what will be left.
class ConfirmView : public Game::Payment::DialogView {
public:
    static Task<bool> agreesTo(SCProductItem item);

private:
    Ref<engine::RawImage> rimg;
    Ref<engine::Text> txtLimitDesc;
    FIELDS_BEFORE(DialogView, rimg, txtLimitDesc)
};

}  // namespace Ashgrove::Scenes::Society::Exchange

#pragma once

#include "framework/ugui/ReuseScroll.h"
#include "game/features/facility/UpgradeBtnView.h"
#include "game/features/payment/DialogView.h"
#include "game/features/playerinfo/RestTimeView.h"
#include "game/features/prize/View.h"
#include "game/http/daily/records.h"

namespace Ashgrove::Scenes::Daily::Shop {

using Http::Daily::SCItem;
using GoodRef = std::shared_ptr<SCItem>;

// One good and its price.
class ItemView : public engine::Component {
public:
    engine::Action<> onClick, onClickItem;
    void Setup(const SCItem& item);

private:
    Ref<Game::Prize::View> icon;
    Ref<engine::Text> txtName, txtDesc;
    Ref<Common::UI::ButtonResource> btn;
    FIELDS(icon, txtName, txtDesc, btn)
};

// The goods, below the time until there are new ones and the button that brings them now.
class View : public engine::Component {
public:
    engine::Action<const GoodRef&> onBuy;
    engine::Action<const SCItem&> onDetail;

    void Refresh(const Http::Array<SCItem>& items, int update_price, int64_t update_ts);
    // The same goods, after a purchase.
    void Refresh() { rscr->Refresh(); }

    Ref<Common::UI::ButtonResource> btnUpdate;
    Ref<Game::Facility::UpgradeBtnView> btnUpgrade;
    Ref<Node> infoRoot;

private:
    Ref<Game::RestTimeView> restTime;
    Ref<ZORNFW::uGUI::ReuseScroll> rscr;
    FIELDS(btnUpdate, btnUpgrade, infoRoot, restTime, rscr)
};

// Asks whether to buy a good; answerOf gives 1 for yes.
class ConfirmView : public Game::Payment::DialogView {
public:
    static Ref<DialogView> Create(const SCItem& item);

private:
    Ref<Node> trsItemRoot;
    FIELDS_BEFORE(DialogView, trsItemRoot)
};

}  // namespace Ashgrove::Scenes::Daily::Shop

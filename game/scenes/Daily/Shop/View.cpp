/*
 * Fills the day's shop: the head with its countdown and renewal price, the cards in pairs, and the
 * dialog that asks before a purchase. The view asks no server itself. A press on a card goes
 * through the card's actions to onBuy or onDetail with the good's own record.
 */
#include "game/scenes/Daily/Shop/View.h"

#include "framework/ugui/TextManager.h"
#include "game/common/labels/prizes.h"
#include "game/common/ui/rows.h"
#include "game/features/shop/buy.h"
#include "game/features/shop/pairs.h"

namespace Ashgrove::Scenes::Daily::Shop {

void ItemView::Setup(const SCItem& item) {
    icon->Setup(item);
    // The actions are looked up at the press, so Refresh may set them after Setup.
    icon->onClick = icon->onLongPress = [this](const auto&) { onClickItem(); };
    ZORNFW::uGUI::TextManager::SetTextRaw(txtName, Common::Context::PrizeToName(item));
    txtDesc->setText(Common::Context::PrizeToDesc(item));
    Game::Shop::showPrice(*btn, Game::Payment::Price::macca(item.price), item.is_bought);
    btn->onClick = [this] { onClick(); };
}

void View::Refresh(const Http::Array<SCItem>& items, int update_price, int64_t update_ts) {
    restTime->Setup(update_ts);
    Game::Shop::showPrice(*btnUpdate, Game::Payment::Price::cp(update_price), false);
    btnUpdate->SetTextLabel(GetText("daily_shop_update"));

    const std::vector<GoodRef> goods = items.present();
    // The list of goods is captured by value, since cards are filled again after this method has
    // ended.
    Game::Shop::listInPairs(*rscr, int(goods.size()), [this, goods](int number, const Ref<Node>& place) {
        const GoodRef good = goods[size_t(number)];
        const auto card = place->get<ItemView>();
        card->Setup(*good);
        card->onClick = [this, good] { onBuy(good); };
        card->onClickItem = [this, good] { onDetail(*good); };
    });
    enterRows(*rscr);
}

Ref<Game::Payment::DialogView> ConfirmView::Create(const SCItem& item) {
    const auto dialog =
        DialogView::Create({.msg = GetText("offer_confirm_buy_msg", Common::Context::PrizeToName(item))},
                           "Prefabs/Daily/Shop/daily_shop_buy_dialog");
    // The item's picture goes into the root that ConfirmView holds on the dialog's own node.
    Game::Prize::View::Create(item, dialog->node().get<ConfirmView>()->trsItemRoot, {.isAnim = true});
    dialog->addPrice(GetText("daily_shop_btn_buy"), Game::Payment::Price::macca(item.price));
    return dialog;
}

}  // namespace Ashgrove::Scenes::Daily::Shop

/*
 * Runs the daily shop: buying a good, renewing the line-up for CP and upgrading the facility.
 * open() copies the argument into shop_ and wires the view's buttons to these routines. Each asks
 * first and changes what is shown only after its request has gone through or the offer has closed.
 * The info bar goes away with the first purchase or renewal that is tried.
 */
#include "game/scenes/Daily/Shop/Control.h"

#include "game/common/ui/dialog/questions.h"
#include "game/features/facility/upgrade.h"
#include "game/features/payment/pay.h"
#include "game/features/prize/View.h"
#include "game/features/prize/prizes.h"
#include "game/features/tutorial/steps.h"
#include "game/http/daily/messages.h"
#include "game/http/define/Tutorial.h"
#include "game/scenes/MagatamaSimple/Argument.h"

namespace Ashgrove::Scenes::Daily::Shop {

namespace Payment = Game::Payment;

void Control::open() {
    shop_ = *argument();
    frame({.background = Common::Background::menu,
           .title = "daily_shop_title",
           .banner = "daily_shop_msg",
           .back = true,
           .resources = Resources::DailyShop});
    view_ = create<View>("Prefabs/Daily/Shop/daily_shop_ui");
    view_->Refresh(shop_.items, shop_.update_price, shop_.update_ts);
    view_->onBuy = [this](const GoodRef& good) { act(buy(good)); };
    view_->onDetail = [this](const SCItem& good) { showDetail(good); };
    view_->btnUpdate->onClick = [this] { act(renew()); };
    view_->btnUpgrade->Setup([this] { act(upgrade()); }, Game::Upgrade::CanUpgrade(shop_.facility));
    infoBar_ = Game::Infobar::InfoBarView::Create(GetText("daily_info"), view_->infoRoot);
}

Routine Control::begin() {
    // The lesson may be missing, so it is tested before its id is read.
    if (shop_.igt && shop_.igt->id == Server::Define::Tutorial::INGAME_DAILY_SHOP)
        co_await Game::Tutorial::teach(shop_.igt, {view_->btnUpdate, view_->btnUpgrade});
}

Routine Control::buy(GoodRef good) {
    // Any answer but 1 ends here, before anything is charged.
    if (co_await answerOf(ConfirmView::Create(*good)) != 1) co_return;
    closeInfoBar();
    if (!co_await Payment::charge<Http::Daily::DailyShopBuyRequest>(Payment::Price::macca(good->price), good->uniq))
        co_return;
    // Marked only after the charge has succeeded, and before Refresh(), which is given no new
    // line-up here.
    good->is_bought = true;
    Game::Prize::credit(*good);
    view_->Refresh();
}

Routine Control::renew() {
    const Payment::Question question{.msg = GetText("daily_shop_update_msg"),
                                     .title = GetText("daily_shop_update"),
                                     .yes = GetText("daily_shop_btn_update")};
    // Asks with its own texts and pays the renewal price in CP. Without a reply the goods stay as
    // they are.
    const auto reply =
        co_await Payment::pay<Http::Daily::DailyShopUpdateRequest>(Payment::Price::cp(shop_.update_price), question);
    if (!reply) co_return;
    closeInfoBar();
    // Goods and time come from the reply, while the price remains the one the shop was opened
    // with.
    view_->Refresh(reply->items, shop_.update_price, reply->update_ts);
}

Routine Control::upgrade() {
    if (!shop_.facility) co_return;
    // The callback puts the raised facility into shop_, so the badge below is worked out from the
    // new level.
    co_await Game::Upgrade::offer(shop_.facility, [this](const auto& raised) { shop_.facility = raised; });
    view_->btnUpgrade->SetBadge(Game::Upgrade::CanUpgrade(shop_.facility));
    view_->Refresh();
}

void Control::showDetail(const SCItem& good) {
    using namespace Server::Define::Game;
    // Items and devils open the common detail view. A magatama opens its own scene, but only if
    // its record is there; other types do nothing.
    if (good.type == PRIZE_TYPE_ITEM || good.type == PRIZE_TYPE_DEVIL) Game::Prize::showDetail(good);
    if (good.type == PRIZE_TYPE_MAGATAMA && good.mgtm) add(MagatamaSimple::Argument{good.mgtm});
}

void Control::closeInfoBar() {
    // The test lets buy() and renew() call this whether or not there is still a bar.
    if (infoBar_) infoBar_->Close();
}

}  // namespace Ashgrove::Scenes::Daily::Shop

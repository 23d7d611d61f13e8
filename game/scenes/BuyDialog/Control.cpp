/*
 * Shows one product over its shop and sells it. open() copies the argument into sale_ and fills
 * the view from it; the price button then starts buy() or, for an arena line, exchange(). Both
 * stay in the dialog when the payment doesn't go through and otherwise leave with isBuy set. The
 * shop learns the outcome from the Result alone.
 */
#include "game/scenes/BuyDialog/Control.h"

#include "game/common/scene/Catalogue.h"
#include "game/common/sound/se/Player.h"
#include "game/features/payment/pay.h"
#include "game/features/playerinfo/ResourceView.h"
#include "game/features/prize/prizes.h"
#include "game/features/shop/buy.h"
#include "game/http/pvp/messages.h"

namespace Ashgrove::Scenes::BuyDialog {

void Control::open() {
    // The item is a shared pointer, so this copy still refers to the caller's product.
    sale_ = *argument();
    const Game::Payment::Price price = Game::Shop::priceOf(*sale_.item);
    view_ = create<View>("Prefabs/Shop/shop_dialog");
    view_->txt_title->setText(sale_.item->name);
    view_->txt_msg->setText(sale_.item->desc);
    for (const auto& prize : sale_.item->prizes) Game::Prize::View::Create(prize, view_->trsItemRoot, {.isAnim = true});
    Game::Shop::showPrice(*view_->btn, price, false);
    view_->btn->onClick = [this] { act(sale_.isPvp ? exchange() : buy()); };
    view_->btnBack->onClick.add([this] { back(); });
    view_->wall->onClick = [this] { back(); };
    // A price without a currency falls back to showing CP.
    Game::PlayerInfo::ResourceView::CreateDialog(price.currency().value_or(Game::PlayerInfo::ResourceType::CP),
                                                 &view_->node());
    view_->anim->trigger("entry");
}

// The default Result has isBuy false, which tells the shop that nothing was bought.
void Control::back() { leave(Result{}); }

Routine Control::buy() {
    if (!co_await Game::Shop::buy(*sale_.item, sale_.item->is_offer)) co_return;
    // Plays the dialog out and tells of the purchase before leaving. item_list stays empty on this
    // path.
    view_->anim->trigger("out");
    co_await Game::Shop::tellBought();
    leave(Result{.isBuy = true});
}

Routine Control::exchange() {
    const auto reply = co_await Game::Payment::charge<Http::Pvp::PvpExchangeExecRequest>(
        Game::Shop::priceOf(*sale_.item), sale_.item->uniq);
    if (!reply) co_return;
    Sys::Sound::SE::Player::Play(Sound::SE_SYS_CMN::SHOP_BUY_DEC);
    // The reply holds the coins after the exchange, so the balance is set, not reduced by the
    // price.
    Game::PlayerInfo::Model::set(Game::PlayerInfo::ResourceType::Reward, reply->pvp_coin);
    Game::Prize::credit(sale_.item->prizes);
    // Hands the new line-up back, since it arrives only with this reply.
    leave(Result{.isBuy = true, .item_list = reply->item_list});
}

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::BuyDialog

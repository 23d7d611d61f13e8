/*
 * Trades fame for goods: the player picks one and confirms, and the server's reply brings both the
 * new list and the fame that is left. load and exchange pass their replies through the same take.
 */
#include "game/scenes/Society/Exchange/Control.h"

#include "game/common/ui/dialog/questions.h"
#include "game/features/playerinfo/Model.h"
#include "game/features/prize/prizes.h"
#include "game/features/tutorial/steps.h"

namespace Ashgrove::Scenes::Society::Exchange {

using Game::PlayerInfo::ResourceType;

Task<bool> Control::load() { co_return take(co_await ask(Http::Society::SocietyExchangeRequest::Create())); }

void Control::open() {
    enter({.title = "society_exchange_title", .banner = "society_exchange_msg"});
    view_ = create<View>("Prefabs/Society/Exchange/fame_exchange_ui");
    view_->UpdateList(goods_);
    view_->onClick = [this](const SCProductItem& item) { act(exchange(item)); };
    Game::PlayerInfo::ResourceView::CreateSingle(ResourceType::Fame, view_->trsPurse);
}

Routine Control::begin() {
    if (Game::Tutorial::isDue(argument()->igt)) act(explain());
    return {};
}

bool Control::take(const std::shared_ptr<Http::Society::SocietyExchangeResponse>& reply) {
    if (!reply) return false;
    goods_ = reply->exchange_list;
    // Sets the server's figure, so exchange doesn't subtract the price itself.
    Game::PlayerInfo::Model::set(ResourceType::Fame, reply->fame);
    return true;
}

// Works on its own copy, as the routine outlasts the click that passed the item.
Routine Control::exchange(SCProductItem item) {
    if (!co_await ConfirmView::agreesTo(item)) co_return;
    if (!take(co_await ask(Http::Society::SocietyExchangeExecRequest::Create(item.uniq)))) co_return;
    // Comes only after a reply to the exchange; if the player declines or the request fails, the
    // prizes aren't credited.
    Game::Prize::credit(item.prizes);
    co_await reads(GetText("society_exchange_end"));
    view_->UpdateList(goods_);
}

Routine Control::explain() {
    // Returns to the hall by itself once the step at the back button is done.
    if (co_await Game::Tutorial::step(argument()->igt, 6, {backButton()->ButtonObj()})) back();
}

}  // namespace Ashgrove::Scenes::Society::Exchange

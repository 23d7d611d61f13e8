/*
 * Shows one pack as a pop-up and sells it; the caller learns the outcome from the Result handed to
 * leave.
 */
#include "game/scenes/Shop/PackBuy/Control.h"

#include "game/features/offer/View.h"
#include "game/features/shop/buy.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::Shop::PackBuy {

void Control::open() {
    const auto given = argument();
    // A missing item becomes a blank one, so buy can dereference item_ unchecked.
    item_ = given->item ? given->item : std::make_shared<Http::Shop::SCProductItem>();
    const auto view = own(Game::Offer::View::Create(item_, given->is_trade));
    view->onBuy = [this](const auto&) { act(buy()); };
    view->onClose = [this] { back(); };
    view->onClickTrade = [this] { add(Commerce::Argument()); };
}

// Closing without a purchase reports isBuy as false.
void Control::back() { leave(Result{}); }

Routine Control::buy() {
    if (!co_await Game::Shop::askAndBuy(*item_, item_->is_offer)) co_return;
    co_await Game::Shop::tellBought();
    leave(Result{.isBuy = true});
}

}  // namespace Ashgrove::Scenes::Shop::PackBuy

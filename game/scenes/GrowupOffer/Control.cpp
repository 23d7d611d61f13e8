/*
 * Fetches one offer by its id and shows it in a dialog, whose buttons lead to Commerce or back.
 */
#include "game/scenes/GrowupOffer/Control.h"

#include "game/common/scene/Catalogue.h"
#include "game/http/home/messages.h"
#include "game/scenes/GrowupOffer/View.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::GrowupOffer {

Task<bool> Control::load() {
    const auto reply = co_await ask(Http::Home::GrowupOfferRequest::Create(argument()->offer_id));
    if (!reply) co_return turnsBack();
    offer_data_ = reply->offer_data;
    co_return true;
}

void Control::open() {
    const auto view = create<View>("Prefabs/Offer/grow_up_dialog");
    // load has filled offer_data_ by now, for it turns back when no reply comes.
    view->Setup(*offer_data_);
    view->onClickTrade = [this] { add(Commerce::Argument()); };
    view->onClose = [this] { back(); };
}

// The empty result has is_got false, so Home keeps its notice of the offer.
void Control::back() { leave(Result{}); }

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View, ItemView>();
}

}  // namespace Ashgrove::Scenes::GrowupOffer

/*
 * Shows a limited offer and sees the player through buying a pack or closing it. Both ways end in
 * leave(), with the pack's uniq after a purchase and with 0 otherwise.
 */
#include "game/scenes/Offer/Control.h"

#include "framework/time/Manager.h"
#include "game/common/labels/roughRestTime.h"
#include "game/common/scene/Catalogue.h"
#include "game/common/ui/dialog/questions.h"
#include "game/features/offer/View.h"
#include "game/features/shop/buy.h"
#include "game/scenes/plain.h"

namespace Ashgrove::Scenes::Offer {
namespace {

std::string timeLeftOf(const Http::Offer::SCOffer& offer) {
    // The pack that ends first sets the time: with ends at 5000 and 3600 and the clock at 3000,
    // 600 is left. Without packs the end counts as 0.
    const auto first = std::ranges::min_element(offer.pcks, {}, &Http::Item::SCPack::end_ts);
    const int64_t end = first == offer.pcks.end() ? 0 : (*first).end_ts;
    return Common::Static::RoughRestTime(end - ZORNFW::Common::Time::Manager::clientTime());
}

}  // namespace

void Control::open() {
    const auto given = argument();
    // An empty offer stands in for a missing one, so the other methods can use offer_ without a
    // check.
    offer_ = given->offer ? given->offer : std::make_shared<Http::Offer::SCOffer>();
    const auto view = own(Game::Offer::View::Create(*offer_, given->is_trade));
    view->onBuy = [this](const auto& pack) { act(buy(pack)); };
    view->onClose = [this] { back(); };
    view->onClickTrade = [this] { add(Commerce::Argument()); };
}

Routine Control::buy(std::shared_ptr<Http::Item::SCPack> pack) {
    // If nothing was bought, the offer stays open.
    if (!co_await Game::Shop::askAndBuy(*pack, true)) co_return;
    pack->is_bought = true;
    co_await Game::Shop::tellBought();
    leave(Result{pack->uniq});
}

Routine Control::close() {
    using namespace Server::Define::Game;
    // The offer's type decides how it closes. This one asks first, and refusing keeps it open; the
    // next two tell how long is left and then leave, and other types leave at once.
    if (offer_->type == LIMITED_OFFER_BUY_TYPE_DIALOG_ONLY && !co_await agrees(GetText("offer_just_time_msg")))
        co_return;
    if (offer_->type == LIMITED_OFFER_BUY_TYPE_HOME)
        co_await reads(GetText("offer_limited_time_home_msg", offer_->name, timeLeftOf(*offer_)));
    if (offer_->type == LIMITED_OFFER_BUY_TYPE_SHOP)
        co_await reads(GetText("offer_limited_time_shop_msg", offer_->name, timeLeftOf(*offer_)));
    leave(Result{});
}

void list(Catalogue& all) { all.screen<Control>(); }

}  // namespace Ashgrove::Scenes::Offer

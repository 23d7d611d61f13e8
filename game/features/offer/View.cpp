/*
 * Builds the dialog that sells packs, from an offer or from a single shop product. The public
 * Create functions choose a prefab by the number of packs, the private one wires the buttons and
 * plays the entry, and SetupOne or SetupMany fills the cards. A tap on a card's price comes back
 * through onBuy with its pack; the caller decides what to do with it.
 */
#include "game/features/offer/View.h"

#include "engine/animation/waits.h"
#include "game/common/sound/se/Player.h"
#include "game/features/playerinfo/ResourceView.h"
#include "game/features/shop/buy.h"

namespace Ashgrove::Game::Offer {
namespace {

// Type 0 and types 1 and 2 each have a pair of texts, for buying several packs or a set number.
// Other types have a text just for several, and otherwise leave the line empty.
std::string limitMessageOf(const Http::Offer::SCOffer& offer) {
    const size_t packs = offer.pcks.size();
    const bool isLimited = offer.type == 1 || offer.type == 2;
    if (offer.type == 0)
        return offer.is_mlt ? GetText("offer_just_time_multi_buy_msg")
                            : GetText("offer_just_time_not_multi_buy_msg", int(packs));
    if (isLimited)
        return offer.is_mlt ? GetText("offer_limited_time_multi_buy_msg")
                            : GetText("offer_limited_time_not_multi_buy_msg", int(packs));
    return offer.is_mlt ? GetText("offer_no_limited_multi_buy_msg") : "";
}

void showBalances(const std::vector<View::PackRef>& packs, Node& root) {
    std::vector<PlayerInfo::ResourceType> currencies;
    // Lists each currency once, in the order of the packs. Prices without a currency are skipped,
    // and if none is left no balance is shown.
    for (const auto& pack : packs)
        if (const auto currency = Shop::priceOf(*pack).currency();
            currency && !std::ranges::count(currencies, *currency))
            currencies.push_back(*currency);
    if (!currencies.empty()) PlayerInfo::ResourceView::Create(currencies, &root);
}

}  // namespace

Ref<View> View::Create(const Http::Offer::SCOffer& offer, bool is_trade) {
    const std::vector<PackRef> packs = offer.pcks.present();
    Sys::Sound::SE::Player::Play(Sound::SE_SYS_CMN::SYS_LIMIT_OFFER);
    if (packs.size() == 1) {
        const auto view = Create("Prefabs/Offer/offer_dialog_one", is_trade);
        // One pack of an offer can be bought once, so is_bought serves as the count: false gives 1
        // left of 1, true gives 0 left and sold out.
        view->SetupOne(packs[0], packs[0]->is_bought, 1);
        return view;
    }
    // Three packs use the layout for four, whose last card SetupMany hides.
    const auto view =
        Create(packs.size() == 2 ? "Prefabs/Offer/offer_dialog_two" : "Prefabs/Offer/offer_dialog_four", true);
    view->txtName->setText(offer.name);
    view->txtLimitDesc->setText(limitMessageOf(offer));
    view->SetupMany(packs);
    return view;
}

Ref<View> View::Create(const std::shared_ptr<Http::Shop::SCProductItem>& item, bool is_trade) {
    const auto view = Create("Prefabs/Offer/offer_dialog_one", is_trade);
    // A limit of 0 tells SetupOne that there is none.
    view->SetupOne(item, item->now_buy_num, item->is_buy_limit ? item->limit_buy_num : 0);
    return view;
}

Ref<View> View::Create(const std::string& path, bool is_trade) {
    const auto view = ZORNFW::uGUI::Manager::Create<View>(path, {.layer = ZORNFW::uGUI::Layer::Overlay});
    view->btnTrade->node().setActive(is_trade);
    view->btnTrade->onClick.add([view] { view->onClickTrade(); });
    view->btnBack->onClick = [view] { view->onClose(); };
    view->btnChange->onClick.add([view] {
        // Taps during a turn are ignored; a second turn at the same time would flip is_banner_
        // back.
        if (!view->turning_.isRunning()) view->turning_ = view->run(view->turn());
    });
    view->anim->trigger("entry");
    return view;
}

void View::SetupOne(const PackRef& pack, int now_num, int limit_num) {
    txtName->setText(pack->name);
    // With a limit of 3 and 1 bought, 2 are left; with 3 bought, 0 are left and the card is sold
    // out. Without a limit both texts stay as the prefab has them.
    if (limit_num > 0) {
        txtLimitDesc->setText(GetText("shop_limit_max_desc", limit_num));
        now_desc->setText(GetText("shop_limit_now_desc", std::max(0, limit_num - now_num)));
    }
    fill(*cards.front(), pack, limit_num > 0 && now_num >= limit_num);
    showBalances({pack}, node());
}

void View::SetupMany(const std::vector<PackRef>& packs) {
    for (size_t i = 0; i < cards.size(); ++i) {
        cards[i]->node().setActive(i < packs.size());
        if (i < packs.size()) fill(*cards[i], packs[i], packs[i]->is_bought);
    }
    showBalances(packs, node());
}

void View::fill(ItemView& card, const PackRef& pack, bool isSoldOut) {
    card.Setup(*pack, isSoldOut);
    // The handler shares ownership of the pack, so the pack outlives the list it came from.
    card.onClick = [this, pack] { onBuy(pack); };
}

Routine View::turn() {
    // The sides change after this wait, so that the swap falls within the switch animation and not
    // before it.
    co_await engine::played(anim, "switch", 0);
    is_banner_ = !is_banner_;
    for (const auto& card : cards) card->ChangeMode(is_banner_);
}

}  // namespace Ashgrove::Game::Offer

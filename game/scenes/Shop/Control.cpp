/*
 * Runs the shop from one server reply: load fetches it, open builds the view from it, and begin
 * starts the welcome. A tapped product and the recommended one both end in sell, which opens the
 * pack pop-up or the buy dialog. After a purchase sell loads the reply again and redraws the list.
 * open reads shop_ without a check, so load must have succeeded first.
 */
#include "game/scenes/Shop/Control.h"

#include "game/common/scene/Catalogue.h"
#include "game/common/ways/returns.h"
#include "game/features/chara/View.h"
#include "game/features/shop/buy.h"
#include "game/features/tutorial/steps.h"
#include "game/http/define/Tutorial.h"
#include "game/scenes/BuyDialog/Argument.h"
#include "game/scenes/Shop/PackBuy/Argument.h"
#include "game/scenes/Shop/PackBuy/Control.h"

namespace Ashgrove::Scenes::Shop {

namespace Serif = Game::Facility::Serif;

Task<bool> Control::load() {
    const auto reply = co_await ask(Http::Shop::ShopRequest::Create());
    if (!reply) co_return false;
    shop_ = reply;
    Game::PlayerInfo::Model::take(shop_->usr);
    co_return true;
}

void Control::open() {
    frame({.tab = Tab::Shop,
           .music = "bgm_shop",
           .background = Common::Background::menu,
           .title = "shop_title",
           .banner = "shop_msg",
           .back = true,
           .resources = Resources::Shop});
    node().add<Serif::Voices>();
    view_ = create<View>("Prefabs/Shop/shop_ui");
    view_->Setup(shop_->product_items, shop_->banners);
    // While the lesson is due the keeper stays away; welcome loads him once the lesson is over.
    if (!isTaught()) view_->LoadChara();
    view_->onClick = [this](const ProductRef& item) { act(choose(item)); };
    view_->onClickTrade = [this] { add(Commerce::Argument()); };
}

Routine Control::begin() {
    act(welcome());
    return {};
}

// By the shopkeeper, who then isn't in his corner.
bool Control::isTaught() const { return Game::Tutorial::isDue(shop_->igt, Server::Define::Tutorial::INGAME_SHOP); }

Routine Control::welcome() {
    namespace Tutorial = Game::Tutorial;
    const Tutorial::Lesson lesson = shop_->igt;
    if (isTaught()) {
        if (co_await Tutorial::step(lesson, 1)) co_await Tutorial::teach(lesson, {view_->bannerRoot()}, 2);
        view_->LoadChara();
    }
    // A lesson that is set, even one not due here, rules out the offer, as does an id of 0; find
    // gives null for an id that isn't listed.
    if (const ProductRef recommended = lesson || shop_->recommend_id == 0 ? nullptr : view_->find(shop_->recommend_id))
        co_await sell(recommended, recommended->prizes.size() > 1, true);
    view_->TalkChara(Serif::GetShopEntry());
}

Routine Control::choose(ProductRef item) {
    Serif::GetShopConfirm().play();
    return sell(item, Game::Shop::isPack(*item), false);
}

// Holds its own share of the product, since UpdateList drops the view's.
Routine Control::sell(ProductRef item, bool asPack, bool is_trade) {
    if (asPack) {
        const auto result = co_await visit(PackBuy::Argument{item, is_trade});
        if (!result || !result->isBuy) co_return;
    } else {
        const auto result = co_await visit(BuyDialog::Argument{item});
        if (!result || !result->isBuy) co_return;
    }
    // On failure shop_ still holds the counts from before the purchase, so the scene ends at the
    // title instead of redrawing them.
    if (!co_await load()) co_return Common::Static::ReturnTitle();
    view_->UpdateList(shop_->product_items);
    Serif::GetShopResult().play();
}

void list(Catalogue& all) {
    all.screen<Control>();
    all.screen<PackBuy::Control>();
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::Shop

/*
 * Runs the shop where arena coins are exchanged. load() fetches the goods and the coin balance,
 * open() builds the frame and the list, and a tap on a card starts exchange(), which visits the
 * buying dialog and then redraws the list from items_.
 */
#include "game/scenes/PvpShop/Control.h"

#include "game/common/scene/Catalogue.h"
#include "game/common/ui/dialog/questions.h"
#include "game/features/shop/ItemView.h"
#include "game/features/shop/pairs.h"
#include "game/http/pvp/messages.h"
#include "game/scenes/BuyDialog/Argument.h"

namespace Ashgrove::Scenes::PvpShop {

using Http::Shop::SCProductItem;

Task<bool> Control::load() {
    const auto reply = co_await ask(Http::Pvp::PvpExchangeRequest::Create());
    // Without a reply the load fails, so open() can count on items_ having been fetched.
    if (!reply) co_return false;
    items_ = reply->item_list;
    Game::PlayerInfo::Model::set(Game::PlayerInfo::ResourceType::Reward, reply->pvp_coin);
    co_return true;
}

void Control::open() {
    frame({.background = Common::Background::party,
           .title = "pvp_shop_title",
           .banner = "pvp_shop_msg",
           .back = true,
           .resources = Resources::Coins});
    view_ = create<View>("Prefabs/Pvp/pvp_shop_ui");
    showGoods();
    view_->anim->trigger("entry");
}

void Control::showGoods() {
    const std::vector<SCProductItem> goods(items_.begin(), items_.end());
    // The list and each card hold copies of the goods, so they stay valid when exchange() replaces
    // items_.
    const auto fill = [this, goods](int number, const Ref<Node>& place) {
        const auto card = place->get<Game::Shop::ItemView>();
        card->IsExchange = true;
        card->Refresh(goods[size_t(number)]);
        card->onClick = [this, good = goods[size_t(number)]] { act(exchange(good)); };
    };
    Game::Shop::listInPairs(*view_->rscr, int(goods.size()), fill, true);
}

Routine Control::exchange(SCProductItem good) {
    const BuyDialog::Argument sale{std::make_shared<SCProductItem>(good), true};
    const auto result = co_await visit(sale);
    // Leaving the dialog without buying changes nothing.
    if (!result || !result->isBuy) co_return;
    // If the result brings no list, the goods already held are shown again.
    if (result->item_list) items_ = result->item_list;
    showGoods();
    co_await reads(GetText("shop_exchange_dialog_title"));
}

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View>();
}

}  // namespace Ashgrove::Scenes::PvpShop

/*
 * Draws the goods in rows of LineView::NUM cards and asks before one is exchanged. UpdateList
 * copies the goods and lets the scroll fill its rows from that copy; a tap reports the product
 * through onClick. The card and the dialog share pictureOf and the limit text, so both show a
 * product alike.
 */
#include "game/scenes/Society/Exchange/View.h"

#include "framework/ugui/Manager.h"
#include "game/common/labels/prizes.h"
#include "game/common/ui/ImageLoader.h"
#include "game/common/ui/dialog/questions.h"
#include "game/features/playerinfo/Model.h"
#include "game/features/shop/limits.h"

namespace Ashgrove::Scenes::Society::Exchange {

namespace Purse = Game::PlayerInfo::Model;

namespace {

std::string pictureOf(const SCProductItem& item) {
    // Several prizes, none, or a null one fall back to the pack picture.
    if (item.prizes.size() != 1 || !item.prizes[0]) return GetImageFilePath(Common::Static::Icon::PackIcon, item.img);
    return Common::Context::PrizeToString(*item.prizes[0]).value_or(Common::Context::PrizeLook{}).img;
}

}  // namespace

void ItemView::Setup(const SCProductItem& item, std::function<void()> onClick) {
    // Tested apart from isGone below: with is_buy_limit set, the card plays entry even when
    // now_buy_num has reached limit_buy_num.
    anim->trigger(!item.is_buy_limit && item.now_buy_num >= item.limit_buy_num ? "soldout" : "entry");
    Common::UI::ImageLoader::Request(rimg, pictureOf(item));
    txtName->setText(item.name);
    txtDesc->setText(item.desc);
    txtLimitDesc->setText(Game::Shop::limitText(item));

    const bool isGone = Game::Shop::isLimitReached(item);
    btn_exec->SetTextLabel(GetText("shop_exchange_title"));
    btn_exec->SetBought(isGone, true);
    btn_exec->onClick = std::move(onClick);
    Game::Payment::Price::fame(item.price).showOn(*btn_exec, isGone ? GetText("game_less_buy_limit") : "");
}

void View::UpdateList(const Http::Array<SCProductItem>& exchange_list) {
    goods_.assign(exchange_list.begin(), exchange_list.end());
    dressRows<LineView>(*rscrV, [this](LineView& line, size_t place) { fill(line, place * LineView::NUM); });
    // Rounds up, so that a part-filled row counts: if NUM were 4, 9 goods would take (9 + 3) / 4 =
    // 3 rows.
    updateRows(*rscrV, (goods_.size() + LineView::NUM - 1) / LineView::NUM);
}

void View::fill(const LineView& line, size_t first) {
    for (size_t place = first; const auto& card : line.itemViewArray) {
        // Hides the places past the last product, as the last row may be only part filled.
        card->node().setActive(place < goods_.size());
        // Captures the place, not the product, so a tap reads what goods_ holds there at that
        // time.
        if (place < goods_.size()) card->Setup(goods_[place], [this, place] { onClick(goods_[place]); });
        ++place;
    }
}

Task<bool> ConfirmView::agreesTo(SCProductItem item) {
    constexpr int agreed = 1;
    const auto dialog = Create({.msg = item.name, .title = GetText("society_exchange_confirm")},
                               "Prefabs/Society/Exchange/society_exchange_dialog");
    // Found on the dialog's own node, so the prefab must carry a ConfirmView.
    const auto view = dialog->node().get<ConfirmView>();
    Common::UI::ImageLoader::Request(view->rimg, pictureOf(item));
    view->txtLimitDesc->setText(Game::Shop::limitText(item));
    view->txtBefore->setText(std::to_string(Purse::Fame()));
    // With 500 fame and a price of 120 this shows 380.
    view->txtAfter->setText(std::to_string(Purse::Fame() - item.price));
    const auto price = Game::Payment::Price::fame(item.price);
    dialog->addPrice(GetText("shop_exchange_title"), price.text(), price.type);
    // Every answer but 1 counts as no.
    co_return co_await answerOf(dialog) == agreed;
}

}  // namespace Ashgrove::Scenes::Society::Exchange

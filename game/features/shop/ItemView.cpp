/*
 * Fills one line of a shop from a product record and passes taps on its button to whoever listens
 * to onClick. Refresh sets every part anew, also the hidden or empty ones, so a line can be given
 * another product.
 */
#include "game/features/shop/ItemView.h"

#include "game/common/labels/prizes.h"
#include "game/common/ui/ImageLoader.h"
#include "game/features/shop/buy.h"
#include "game/features/shop/limits.h"

namespace Ashgrove::Game::Shop {
namespace {

std::string pictureOf(const SCProductItem& item) {
    // No list of prizes means no picture, while an empty list gets the pack's. This test has to
    // come before isPack, which asks the list for its size.
    if (!item.prizes) return {};
    if (isPack(item) || item.prizes.empty()) return GetImageFilePath(Common::Static::Icon::PackIcon, item.img);
    const auto look = item.prizes[0] ? Common::Context::PrizeToString(*item.prizes[0]) : std::nullopt;
    return look ? look->img : "";
}

const char* tagKeyOf(int tagType) {
    constexpr const char* praises[] = {"shop_tag_popular", "shop_tag_recommend", "shop_tag_discount"};
    // Types 1 to 3 take entries 0 to 2. Type 0 gets a text too, but Refresh hides its tag.
    return tagType >= 1 && tagType <= 3 ? praises[tagType - 1] : "shop_tag_limited";
}

}  // namespace

void ItemView::Refresh(const SCProductItem& item) {
    anim->trigger("entry");
    const std::string picture = pictureOf(item);
    rimg->node().setActive(!picture.empty());
    if (!picture.empty()) Common::UI::showPicture(rimg, picture);
    txtName->setText(item.name);
    txtDesc->setText(item.desc);
    item.is_buy_limit ? SetLimitText(item) : txtLimitDesc->setText("");
    tag_root->setActive(item.tag_type != 0);
    txtTag->setText(GetText(tagKeyOf(item.tag_type)));

    showPrice(*btn, priceOf(item), isLimitReached(item), IsExchange);
    // The member is looked up at the tap, so a handler set after Refresh still counts.
    btn->onClick = [this] { onClick(); };
    // Copies the handler assigned just above, so the order of the two lines matters.
    if (item.prizes.size() > 1 && !isLimitReached(item)) btn->onInvalied = btn->onClick;  // to see what is in it
}

void ItemView::SetLimitText(const SCProductItem& item) { txtLimitDesc->setText(limitText(item)); }

}  // namespace Ashgrove::Game::Shop

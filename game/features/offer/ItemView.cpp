/*
 * Fills the card for one pack and turns it between banner and prizes. Setup writes texts,
 * pictures, price and prizes, shows the banner side and starts the countdown if the offer ends. It
 * expects a fresh card, since prizes are added to whatever the rows hold already.
 */
#include "game/features/offer/ItemView.h"

#include "engine/world/waits.h"
#include "framework/time/Manager.h"
#include "game/common/labels/icons.h"
#include "game/common/labels/roughRestTime.h"
#include "game/common/ui/ImageLoader.h"
#include "game/features/prize/View.h"
#include "game/features/shop/buy.h"

namespace Ashgrove::Game::Offer {

void ItemView::Setup(const SCPack& pack, bool isSoldOut) {
    using Common::Static::Icon;
    // The title, the icon and both time displays are optional, as not all layouts have them.
    if (txtTitle) txtTitle->setText(pack.name);
    desc->setText(pack.desc);
    if (icon) Common::UI::showPicture(icon, GetImageFilePath(Icon::PackIcon, pack.img));
    Common::UI::showPicture(rimg, GetImageFilePath(Icon::PackBanner, pack.img));
    Shop::showPrice(*btn, Shop::priceOf(pack), isSoldOut);
    btn->onClick = [this] { onClick(); };
    showPrizes(pack);
    ChangeMode(true);

    goTime->setActive(pack.end_ts > 0);
    // An end of 0 or less means no time limit: the time display stays hidden and no countdown
    // starts.
    if (pack.end_ts <= 0) return;
    if (rest_time_view) rest_time_view->Setup(pack.end_ts);
    if (txtTime) run(countDown(pack.end_ts));
}

void ItemView::showPrizes(const SCPack& pack) {
    constexpr int list_num = 3;  // in a row
    const auto add = [&](const Prize::SCPrize& prize, const std::string& caption) {
        // Five prizes put three in the first row and two in the second; a daily prize then comes
        // sixth. The second row takes all the rest, however many.
        const Ref<Node>& row = trs_item_1->childCount() < list_num ? trs_item_1 : trs_item_2;
        Prize::View::Create(prize, row,
                            {.nameDisp = hasPrizeNames, .numDisp = caption.empty(), .txt_OnPrize = caption});
    };
    for (const auto& prize : pack.prizes) add(prize, {});
    if (pack.daily_prize)
        add(*pack.daily_prize, GetText("offer_daily_prize_msg", pack.daily_prize->num, pack.login_day_num));
    trs_item_2->setActive(trs_item_2->childCount() > 0);
}

void ItemView::ChangeMode(bool is_banner) {
    goBanner->setActive(is_banner);
    goList->setActive(!is_banner);
    if (!is_banner)
        for (const auto& prize : goList->below<Prize::View>(false)) prize->Entry();
}

Routine ItemView::countDown(int64_t end) {
    // The text is set before the first wait, so the card does not show a blank for a second.
    for (;; co_await engine::seconds(1))
        txtTime->setText(Common::Static::RoughRestTime(end - ZORNFW::Common::Time::Manager::clientTime()));
}

}  // namespace Ashgrove::Game::Offer

/*
 * Builds the page of one login bonus from a prefab and plays its stamps. Each public Create picks
 * the prefab and the stamp sound, lets SetupItems lay out the days in rows, and then fills the
 * texts and pictures that its kind of bonus has. SetupItems leaves today's item without a stamp,
 * because PlayStamp brings it in later and PlayNextStamp then marks the day after.
 */
#include "game/features/loginbonus/PageBaseView.h"

#include "framework/ugui/Manager.h"
#include "game/common/labels/icons.h"
#include "game/common/sound/se/Player.h"
#include "game/common/ui/ImageLoader.h"
#include "game/features/devil/IconSView.h"
#include "game/features/prize/View.h"

namespace Ashgrove::Game::LoginBonus {

void ItemView::Setup(const std::shared_ptr<Http::Prize::SCPrize>& item, int day, FrameType frameType,
                     bool isDispStamp) {
    // A day without a prize still gets its number and frame.
    if (item) Prize::View::Create(*item, trsItemRoot, {.isAnim = true});
    txtDay->setText(GetText("login_bonus_day", day));
    trsFrameDay5->setActive(frameType == FrameType::DAY5);
    trsFrameLast->setActive(frameType == FrameType::LAST);
    animStamp->node().setActive(isDispStamp);
}

Routine ItemView::PlayStampIcon(SkipRef skip) {
    // Setup switched this node off for today's item, so it has to be on before the animation
    // plays.
    animStamp->node().setActive(true);
    return playHurried(animStamp, "entry", skip);
}

Routine ItemView::PlayNextIcon(SkipRef skip) {
    animNext->node().setActive(true);
    return playHurried(animNext, "entry", skip);
}

Ref<PageBaseView> PageBaseView::Create(const Http::LoginBonus::SCLoginBonusRegular& regular, const Ref<Node>& parent) {
    const auto page = Create("Prefabs/LoginBonus/login_bonus_regular", parent, Sound::SE_SYS_CMN::BBV_BONUS_CHECK);
    page->SetupItems(regular, true);
    page->txtCaptionValue->setText(GetText("login_bonus_reg_caption_value", regular.day));
    return page;
}

Ref<PageBaseView> PageBaseView::Create(const Http::LoginBonus::SCLoginBonusEvent& evt, const Ref<Node>& parent) {
    const auto page = Create("Prefabs/LoginBonus/login_bonus_event", parent, Sound::SE_SYS_CMN::BBV_SP_BOUNUS_CHECK);
    page->SetupItems(evt, false);
    Common::UI::showPicture(page->imgBg, GetImageFilePath(Common::Static::Icon::LoginBonus, evt.img));
    page->txtCaptionValue->setText(GetText("login_bonus_evt_caption_value", evt.day));
    page->txtTerm->setText(evt.term);
    return page;
}

Ref<PageBaseView> PageBaseView::Create(const Http::LoginBonus::SCLoginBonusLimited& limited, const Ref<Node>& parent) {
    const auto page =
        Create("Prefabs/LoginBonus/login_bonus_limited", parent, Sound::SE_SYS_CMN::BBV_LIMIT_BOUNUS_CHECK);
    page->SetupItems(limited, false);
    page->txtTitle->setText(limited.title);
    if (limited.devil) Devil::IconSView::Create(limited.devil->id, page->trsDevil, false);
    return page;
}

Ref<PageBaseView> PageBaseView::Create(const std::string& path, const Ref<Node>& parent, Sound::SE_SYS_CMN stampSound) {
    const auto page = ZORNFW::uGUI::Manager::Create<PageBaseView>(path, {.root = parent});
    page->stampSound_ = stampSound;
    return page;
}

// Items are added in the order of their days, so that itemViews_[day - 1] is the item of that day,
// as itemOf expects. A second call would append to the first and break this.
void PageBaseView::SetupItems(const Http::LoginBonus::SCLoginBonusBase& bonus, bool isFrameGold) {
    using enum ItemView::FrameType;
    constexpr int daysInRow = 5;
    today_ = bonus.day;
    const int days = int(bonus.items.size());
    Ref<Node> row;
    // Days count from 1, and those beyond slots are left out: 12 days with 10 slots make items 1
    // to 10.
    for (int day = 1; day <= std::min(days, slots); ++day) {
        // A row starts at days 1, 6, 11 and so on, so row is set before the first item goes into
        // it.
        if (day % daysInRow == 1)
            row = ZORNFW::uGUI::Manager::Create("Prefabs/LoginBonus/login_bonus_row", {.root = trsItems});
        // The last day wins over the fifth: with 10 days, day 5 gets DAY5 and day 10 gets LAST.
        const auto frame = !isFrameGold ? NONE : day == days ? LAST : day % 5 == 0 ? DAY5 : NONE;
        itemViews_.push_back(
            ZORNFW::uGUI::Manager::Create<ItemView>("Prefabs/LoginBonus/login_bonus_item", {.root = row}));
        // On day 3, days 1 and 2 come stamped, while day 3 waits for PlayStamp.
        itemViews_.back()->Setup(bonus.items[size_t(day - 1)], day, frame, day < today_);
    }
}

// Gives null for day 0 and for a day after the last item.
Ref<ItemView> PageBaseView::itemOf(int day) const {
    return day >= 1 && day <= int(itemViews_.size()) ? itemViews_[size_t(day - 1)] : nullptr;
}

Routine PageBaseView::PlayStamp(SkipRef skip) {
    if (!itemOf(today_)) co_return;
    Sys::Sound::SE::Player::Play(stampSound_);
    co_await itemOf(today_)->PlayStampIcon(skip);
}

Routine PageBaseView::PlayNextStamp(SkipRef skip) {
    // On the last day there is no item for tomorrow, so the sound is left out too.
    if (!itemOf(today_ + 1)) co_return;
    Sys::Sound::SE::Player::Play(Sound::SE_SYS_CMN::BBV_BONUS_NEXT);
    co_await itemOf(today_ + 1)->PlayNextIcon(skip);
}

}  // namespace Ashgrove::Game::LoginBonus

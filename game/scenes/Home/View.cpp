/*
 * Fills the home screen's overlay from the home response and passes taps on to the actions that
 * the owner has set. Setup wires the buttons, the banners and the notices in one go. The offer
 * notices are kept along with their offer or id, so that they can be taken away later without
 * building the list again.
 */
#include "game/scenes/Home/View.h"

#include "framework/time/Manager.h"
#include "game/common/session/Session.h"
#include "game/common/ui/Badge.h"
#include "game/features/playerinfo/Model.h"
#include "game/features/playerinfo/panels.h"
#include "game/http/define/LockMenu.h"

namespace Ashgrove::Scenes::Home {

// The listener keeps a reference to onClick, not a copy, so a handler set later still counts. Pass
// a member such as onClickPresent, not a temporary.
void View::BtnWithAnim::setUp(const engine::Action<>& onClick, const char* trigger, int count) const {
    btn->onClick.add([&onClick] { onClick(); });
    anim->trigger(trigger);
    if (count > 0) Common::UI::Badge::Create(count, trs_badge);
}

// To be called once: a second call would add a second listener to each button and a second set of
// notices. A lock on friends changes only the trigger, while one on the gate dungeon hides its
// button.
void View::Setup(const Http::Home::HomeResponse& home, bool is_gd_open) {
    namespace Lock = Server::Define::LockMenu;
    using Common::Context::IsLock;
    showPlayer();
    btnPresent.setUp(onClickPresent, "entry", home.present_num);
    btnItemList.setUp(onClickItemList, "entry");
    btnFriend.setUp(onClickFriend, IsLock(Lock::FRIEND) ? "disable" : "entry", home.friend_request_count);
    btn_order.setUp(onClickOrder, "entry");
    btn_order.btn->node().setActive(home.is_order);
    btnGDInfo.setUp(onClickGDSchedule, is_gd_open ? "open_entry" : "close_entry");
    btnGDInfo.btn->node().setActive(!IsLock(Lock::GATE_DUNGEON));
    bannerStrip->onClick = [this](const auto& trns) { onClickBanner(trns); };
    bannerStrip->Setup(home.banners);
    SetNotificationList(home);
    animator->trigger("entry");
}

void View::showPlayer() {
    const auto& user = *Game::PlayerInfo::Model::User;
    Game::PlayerInfo::SymbolView::Create(user, trsSymbolRoot, false, true);
    txtName->setText(Literal(user.name));
    txtRank->setText(user.rnknm);
}

void View::SetNotificationList(const Http::Home::HomeResponse& home) {
    for (size_t i = 0; i < home.stock_offer.size(); ++i) {
        const auto offer = home.stock_offer[i];
        if (!offer) continue;
        // The first pack stands for the whole offer. Without one the end is 0.
        const int64_t end = offer->pcks.empty() || !offer->pcks[0] ? 0 : offer->pcks[0]->end_ts;
        const auto notice = NoticeOffer::Create(trsNotificationRoot, offer->img, end);
        notice->onClick = [this, offer] { onClickOffer(offer); };
        offers_.emplace_back(offer, notice);
    }
    for (const int64_t id : home.stock_growup_offer_id) {
        const auto notice = growupOffers_[id] = NoticeOffer::Create(trsNotificationRoot, "plv_pack", 0);
        notice->onClick = [this, id] { onClickGrowupOffer(id); };
    }
    // An offer that ends at 1000 is still shown at 1000, but not at 1001.
    if (home.ofr_gch && home.ofr_gch->end_ts >= ZORNFW::Common::Time::Manager::clientTime()) {
        const auto notice = NoticeOffer::Create(trsNotificationRoot, "limit_summon", home.ofr_gch->end_ts);
        notice->onClick = [this] { onClickGacha(); };
        notice->countDown();
    }
    for (const auto& data : home.notifications) {
        notifications_.push_back(Notification::Create(trsNotificationRoot, data));
        // A click on one notification closes the balloons of all, its own included.
        notifications_.back()->onClicked = [this] {
            for (const auto& notification : notifications_) notification->DestroyBalloon();
        };
    }
}

void View::DeleteGrowupNotice(int64_t id) {
    // For an unknown id the map gives an empty entry, and nothing is destroyed.
    if (const auto notice = growupOffers_[id]) notice->node().destroy();
}

void View::UpdateOffer() {
    // The offers are shared, so a purchase noted in the same object is seen here. An offer with no
    // packs counts as bought.
    for (const auto& [offer, notice] : offers_)
        if (notice && std::ranges::all_of(offer->pcks, &Http::Item::SCPack::is_bought)) notice->node().destroy();
}

}  // namespace Ashgrove::Scenes::Home

/*
 * Fetches the player's presents, shows them in two tabs and receives one, the ticked ones or all
 * through the server. The normal list is loaded before the view is created, the social one on the
 * first visit to its tab, and lists_ keeps both by tab number. Receiving goes through take(),
 * which asks for consent, sends the ids, replaces the stored list with the reply's and tells the
 * outcome in a dialog.
 */
#include "game/scenes/Present/Control.h"

#include "game/common/scene/Catalogue.h"
#include "game/common/session/Session.h"
#include "game/common/ui/dialog/agreesTo.h"
#include "game/features/devillist/DevilBox.h"
#include "game/features/prize/prizes.h"
#include "game/http/define/Game.h"
#include "game/http/define/LockMenu.h"
#include "game/http/define/TimeRecover.h"
#include "game/http/master/master.h"
#include "game/http/present/messages.h"
#include "game/scenes/DevilSimple/Argument.h"
#include "game/scenes/ItemSimple/Argument.h"
#include "game/scenes/Present/PrizeDialog.h"

namespace Ashgrove::Scenes::Present {

using namespace Server::Define::Game;

namespace {

// True only for stamina that refills arena points while the PVP menu is locked. An id without a
// stamina item counts as not for the arena.
bool isForLockedArena(const SCPresent& present) {
    if (present.type != PRIZE_TYPE_STAMINA || !Common::Context::IsLock(Server::Define::LockMenu::PVP)) return false;
    const auto& refill = Common::Context::FindStaminaItem(present.id);
    return refill && refill->recover_type == Server::Define::TimeRecover::PVP;
}

}  // namespace

Task<bool> Control::load() {
    const auto reply = co_await ask(Http::Present::PresentListRequest::Create());
    if (!reply) co_return false;
    lists_[PRESENT_BOX_TAB_NORMAL] = reply->present_list;
    igt_ = reply->igt;
    co_return true;
}

void Control::open() {
    frame({.tab = Tab::Home,
           .music = "bgm_home",
           .background = Common::Background::menu,
           .title = "present_title",
           .banner = "present_msg",
           .back = true,
           .resources = Resources::Present});
    view_ = create<View>("Prefabs/Present/present_ui");
    view_->Setup();
    view_->RefreshItems(lists_[PRESENT_BOX_TAB_NORMAL], false);
    view_->onChangeTab = [this](int tab) { act(changeTab(tab)); };
    view_->onClickPresent = [this](const SCPresent& present) { act(takeOne(present)); };
    view_->onClickGet = [this](const Presents& presents) { act(take(presents)); };
    view_->onLongPressPresent = [this](const SCPresent& present) { showDetail(present); };
}

Routine Control::begin() { co_await Game::Tutorial::teach(igt_, {view_->receiveAllButton()}); }

Routine Control::changeTab(int tab) {
    tab_ = tab;
    const bool isSocial = tab == PRESENT_BOX_TAB_SOCIAL;
    Game::Tutorial::Lesson lesson;
    // The short circuit leaves the flag alone on the normal tab. The first social visit sets it,
    // and later visits show the stored list without asking.
    if (isSocial && !std::exchange(hasAskedForSocial_, true)) {
        if (const auto reply = co_await ask(Http::Present::PresentSocialListRequest::Create())) {
            lists_[PRESENT_BOX_TAB_SOCIAL] = reply->present_social_list;
            lesson = reply->igt;
        }
    }
    view_->RefreshItems(lists_[size_t(tab)], isSocial);
    co_await Game::Tutorial::teach(lesson);
}

Routine Control::takeOne(SCPresent present) {
    return isForLockedArena(present) ? reads(GetText("present_get_not_pvp")) : take({present});
}

// The list is taken by value because the view passes its own presents_, which RefreshItems()
// overwrites below while the count after it still needs what was asked for.
Routine Control::take(Presents presents) {
    if (!co_await agreesTo("present_confirm_ok", GetText("present_confirm_message"))) co_return;
    // A lone devil without room leads to the expansion and sends no request. Several presents at
    // once are left to the server, whose reply tells what was received.
    if (presents.size() == 1 && presents[0].type == PRIZE_TYPE_DEVIL &&
        Game::devilBox().IsCapacityUp(1) == Game::DevilBox::Need) {
        if (co_await Game::DevilBox::expand()) go(Shop::Argument());
        co_return;
    }
    Http::Array<int64_t> ids;
    for (const SCPresent& present : presents) ids.entries().push_back(present.present_id);
    const auto reply = co_await ask(Http::Present::PresentRecvRequest::Create(ids, tab_));
    if (!reply) co_return;

    const bool isSocial = tab_ == PRESENT_BOX_TAB_SOCIAL;
    lists_[size_t(tab_)] = reply->present_list;
    Game::Prize::credit(reply->rec_list);
    view_->RefreshItems(reply->present_list, isSocial);
    // Arena refills held back by the lock mustn't pass for a lack of room. Of five presents with
    // one such refill, three received give 3 + 1 < 5, so room was lacking too; four received give
    // 4 + 1 = 5, and only the lock is told.
    const auto forArena = size_t(std::ranges::count_if(presents, isForLockedArena));
    const bool lacksRoom = reply->is_receive_failed && reply->rec_list.size() + forArena < presents.size();
    co_await answerOf(PrizeDialog::Create(reply->rec_list, isSocial, lacksRoom, forArena > 0));
}

// A devil needs its dvl record to be shown; presents of types not named here open nothing.
void Control::showDetail(const SCPresent& present) {
    if (present.type == PRIZE_TYPE_DEVIL && present.dvl) add(DevilSimple::Argument{present.dvl});
    if (present.type == PRIZE_TYPE_ITEM || present.type == PRIZE_TYPE_CP) add(ItemSimple::Argument{present});
}

void list(Catalogue& all) {
    all.screen<Control>();
    all.components<View, ItemView, PrizeDialog>();
}

}  // namespace Ashgrove::Scenes::Present

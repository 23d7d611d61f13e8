/*
 * Takes a login bonus page through its steps: in, stamps, a wait for the player, out. Each
 * animated step goes through hurry, and all of them share one skip state, which a tap sets and
 * hurry clears.
 */
#include "game/features/loginbonus/View.h"

#include "framework/ugui/Manager.h"

namespace Ashgrove::Game::LoginBonus {

Ref<View> View::Create(bool canBeHurried) {
    const auto view =
        ZORNFW::uGUI::Manager::Create<View>("Prefabs/LoginBonus/login_bonus", {.layer = ZORNFW::uGUI::Layer::Overlay});
    if (canBeHurried) view->touchNextArea->onClick.add([skip = view->skip_] { skip->IsShortSkip = true; });
    return view;
}

Routine View::enterPage() {
    if (page_) co_await hurry(page_->Entry(skip_));
}

Routine View::stampPage() {
    if (!page_) co_return;
    co_await hurry(page_->PlayStamp(skip_));
    co_await hurry(page_->PlayNextStamp(skip_));
    // Lifted while the player looks at the prizes, and put back before the page leaves.
    touchBlockArea->setActive(false);
    co_await waitForTouch(touchNextBackArea, skip_);
    touchBlockArea->setActive(true);
}

Routine View::closePage() {
    if (!page_) co_return;
    co_await hurry(page_->Out(skip_));
    // page_ is emptied as well, so that a later step finds no page instead of a destroyed one.
    std::exchange(page_, {})->node().destroy();
}

Routine View::present(Http::LoginBonus::SCLoginBonusLimited limited) {
    setPage(limited);
    co_await enterPage();
    co_await stampPage();
    co_await closePage();
}

Routine View::hurry(Routine step) {
    // The area takes taps only while the step plays. Clearing the skip state afterwards keeps a
    // tap from hurrying the next step too.
    touchNextArea->node().setActive(true);
    co_await std::move(step);
    touchNextArea->node().setActive(false);
    *skip_ = {};
}

}  // namespace Ashgrove::Game::LoginBonus

/*
 * Shows the result of an arena season as one or two pages that the player taps through. Create
 * fills the tier page at once, while present fills the page of the place only when its turn comes.
 * Both pages go through show and share one wall that takes the taps.
 */
#include "game/scenes/Home/PvpTierView.h"

#include "engine/animation/waits.h"
#include "engine/base/Signal.h"
#include "framework/ugui/Manager.h"
#include "game/common/sound/se/Player.h"
#include "game/features/prize/View.h"
#include "game/features/pvp/tiers.h"

namespace Ashgrove::Scenes::Home {

Ref<PvpTierView> PvpTierView::Create(const Http::Home::SCPvpTier& tier) {
    const auto known = Game::Pvp::findTier(tier.tier);
    if (!known) return {};
    const auto view =
        ZORNFW::uGUI::Manager::Create<PvpTierView>("Prefabs/Home/tier_dialog", {.layer = ZORNFW::uGUI::Layer::Overlay});
    view->emblem->Setup(*known, {view->tierPage.number});
    view->fill(view->tierPage, tier.msg, tier.ranking_point, tier.rewards);
    return view;
}

// Prizes are added to what trs_items already holds, so a page is to be filled once.
void PvpTierView::fill(const Page& page, const std::string& msg, int number,
                       const Http::Array<Http::Prize::SCPrize>& prizes) {
    page.msg->setText(msg);
    page.number->setText(std::to_string(number));
    for (const auto& prize : prizes)
        Game::Prize::View::Create(
            prize, ZORNFW::uGUI::Manager::Create("Prefabs/Home/tire_position_item", {.root = page.trs_items}),
            {.isAnim = true, .nameDisp = true});
}

// Without a rank the second page is skipped. The view destroys itself at the end, so the caller
// must not use it after the wait.
Routine PvpTierView::present(std::shared_ptr<Http::Home::SCPvpRank> rank) {
    anim->trigger("entry");
    co_await show(tierPage.anim, "pvp_tier_rank_stay");
    if (rank) {
        fill(rankPage, rank->msg, rank->rank, rank->rewards);
        co_await show(rankPage.anim, "pvp_tier_number_stay");
    }
    co_await engine::played(anim, "out");
    node().destroy();
}

Routine PvpTierView::show(Ref<engine::Animator> page, std::string atRest) {
    Sys::Sound::SE::Player::Play(Sound::SE_SYS_CMN::SYS_DUEL_SEASON_RWD);
    page->node().setActive(true);
    page->trigger("entry");
    co_await engine::reached(page, atRest);
    // Made only when the page is at rest, so a tap during its entry doesn't close it. Each page
    // waits on its own signal.
    const engine::Signal tapped;
    wall->onClick.add(tapped);
    co_await tapped.wait();
    co_await engine::played(page, "out");
    page->node().setActive(false);
}

}  // namespace Ashgrove::Scenes::Home

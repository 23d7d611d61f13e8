/*
 * Plays the arena's rows: ranking points that run up or down, and the daily bonus for wins. The
 * two public methods create their widget and show the state before the battle at once, then return
 * a routine that brings the row to the state after it. That routine has to be awaited or run by
 * the caller, or the row stays at the old values. showPoints and showWins draw one state and serve
 * both the set-up and the playing.
 */
#include "game/scenes/Result/arenaRows.h"

#include "engine/assets/Theme.h"
#include "engine/world/waits.h"
#include "game/common/animation/CountUp.h"
#include "game/common/sound/se/Player.h"
#include "game/features/pvp/tiers.h"

namespace Ashgrove::Scenes::Result {

Routine PvpRowView::showTier(const Http::Battle::SCPvp& pvp) {
    iconTierView_ = Game::Pvp::IconTierView::Create(pvp.tier_before, pvp.ranking_point_before, trsIconTier, true);
    txtDesc->setText(GetText("battle_result_pvp_tier_next_desc"));
    // The widget must exist by now, since showPoints refreshes it.
    showPoints(pvp.ranking_point_before, pvp.ranking_point_after - pvp.ranking_point_before);
    return playTier(pvp);
}

// Draws the row at one moment of the count. From 1000 to 1030 points, the step at 1010 is called
// with a gainLeft of 20, so the gain shrinks as the points grow, and disappears at 0. Without a
// tier above, the description and the remainder are not shown.
void PvpRowView::showPoints(int points, int gainLeft) {
    const auto* next = Game::Pvp::tierAbove(points);
    txtDesc->node().setActive(next);
    txtNextValue->setText(next ? GetText("battle_result_pvp_tier_remain", next->need_point - points) : "");
    iconTierView_->Refresh(Game::Pvp::tierAt(points), points);
    txtPlus->setText(GetText(gainLeft < 0 ? "battle_result_pvp_tier_minus" : "battle_result_pvp_tier_plus", gainLeft));
    txtPlus->setColor(engine::Theme::shared().color(gainLeft < 0 ? "alarm" : "leaf").value());
    txtPlus->node().setActive(gainLeft != 0);
}

// Takes the record by value, because the routine lives on over many frames, after the caller's
// reference may have gone.
Routine PvpRowView::playTier(Http::Battle::SCPvp pvp) {
    constexpr float countUpTime = 1;
    const bool hasRisen = pvp.tier_before < pvp.tier_after;
    co_await engine::seconds(0.5f);
    bool isOver = false;
    Common::Counter<int> counter;
    const auto counted = [&](int points) {
        showPoints(points, pvp.ranking_point_after - points);
        Sys::Sound::SE::Player::Play(hasRisen ? Sound::SE_SYS_CMN::DUEL_RESULT_CNT_UP
                                              : Sound::SE_SYS_CMN::DUEL_RESULT_CNT_DOWN);
    };
    counter.Setup(pvp.ranking_point_before, pvp.ranking_point_after, countUpTime, counted, [&](int) { isOver = true; });
    while (!isOver) {
        co_await engine::nextFrame;
        counter.advance(engine::frameTime().delta);
    }
    // While counting, the tier was worked out from the points; the end state takes the tier that
    // the record names.
    iconTierView_->Refresh(pvp.tier_after, pvp.ranking_point_after);
    if (!hasRisen) co_return;
    co_await engine::seconds(0.5f);
    co_await Game::Pvp::TierUpDialogView::show(pvp.tier_after);
}

Routine PvpRowView::showDailyBonus(const Http::Battle::SCPvp& pvp) {
    winCountView_ = Game::Pvp::WinCountView::Create(pvp.daily_bonus_before, trsDailyBonus, true);
    txtDesc->setText(GetText("battle_result_pvp_daily_bonus_desc"));
    txtPlus->setText(GetText("battle_result_pvp_daily_bonus_plus", pvp.daily_bonus_after - pvp.daily_bonus_before));
    showWins(pvp.daily_bonus_before);
    return playDailyBonus(pvp.daily_bonus_after);
}

// At DAILY_BONUS_MAX or beyond nothing is left to win, so the description and the remainder go
// away.
void PvpRowView::showWins(int wins) {
    const int left = Game::Pvp::DAILY_BONUS_MAX - wins;
    winCountView_->Refresh(wins);
    txtDesc->node().setActive(left > 0);
    txtNextValue->setText(left > 0 ? GetText("battle_result_pvp_daily_bonus_remain", left) : "");
}

Routine PvpRowView::playDailyBonus(int wins) {
    co_await engine::seconds(0.7f);
    Sys::Sound::SE::Player::Play(Sound::SE_SYS_CMN::DUEL_RESULT_BONUS_CNT);
    // Jumps to the new number in one step, unlike the points above.
    showWins(wins);
}

}  // namespace Ashgrove::Scenes::Result

/*
 * Runs the result screen through its pages: summoners and player first, then the devils, then what
 * was found. Setup fills the texts, builds the summoner cards and the player's gauge, and keeps
 * the devils as plain data, so it has to come before the first Next. Next goes one page on, stops
 * the routines of the page that is left and starts the counting of the new one; the item page has
 * no counting here. Clicks are passed on as actions, so turning the page is up to whoever listens.
 */
#include "game/scenes/Result/View.h"

#include "engine/animation/waits.h"
#include "framework/ugui/TextManager.h"
#include "game/battle/rules/Model.h"
#include "game/common/sound/se/Player.h"
#include "game/features/summoner/Voice.h"

namespace Ashgrove::Scenes::Result {
namespace {

// The area's own name goes first, and the dungeon's name stands in when that is empty. A floor
// below 1 means that none is added.
std::string placeOf(const Outcome& outcome, const Battle::Argument& battle) {
    std::string place = battle.areaName;
    if (place.empty() && outcome.floorCtx && outcome.floorCtx->dungeon) place = outcome.floorCtx->dungeon->name;
    return battle.dungeonFloor < 1 ? place : place + "　" + GetText("battle_result_floor", battle.dungeonFloor);
}

}  // namespace

void View::created() {
    btnNext->onClick.add([this] { onClickNext(); });
    btnWall->onClick.add([this] { onClickNext(); });
    btnAgain->onClick.add([this] { onClickAgain(); });
    // A held button repeats, so it goes on only while the animator rests in a "_stay" state.
    // Otherwise one long press could run through a page whose entry is still playing.
    btnNextEvent->on_long_press_and_repeat = [this] {
        if (anim->state().ends_with("_stay")) onClickNext();
    };
}

void View::Setup(const Outcome& outcome, const Battle::Model& battle) {
    const SCReward& reward = *outcome.reward;
    txtTitle->setText(GetText(battle.Result == Battle::Model::WIN ? "battle_result_title_won" : "battle_result_title"));
    areaName->setText(placeOf(outcome, battle.argument));
    ZORNFW::uGUI::TextManager::SetText(moneyNum, "game_icon_num", "item_ic_gold", reward.get_money);
    devilExpNum->setText(std::to_string(reward.dbl_exp_plus));
    for (const SummonerInfo& info : summonersOf(battle, reward))
        summoners_.push_back(SummonerView::Create(info, summonerRoot));
    // Kept as data for now: countDevils makes the cards on their own page, so their entry
    // animation plays when it can be seen.
    devils_ = devilsOf(battle, reward);
    player_ = playerGauge(reward);
    showPlayer();

    // This balloon alone is kept, because countDevils turns it round later.
    expBalloon_ = BonusBalloonView::Create(
        outcome.bonus_exp, {"battle_result_exp_bonus_title01", "battle_result_exp_bonus_title02"}, trsBonusExpRoot);
    BonusBalloonView::Create(outcome.bonus_gold, {"battle_result_bonus"}, trsBonusGoldRoot);
    BonusBalloonView::Create(outcome.bonus_player_exp,
                             {"battle_result_exp_bonus_title11", "battle_result_exp_bonus_title12"},
                             trsBonusPlayerExpRoot);
}

void View::Next() {
    // Must come before the new page's routine is started, as it would stop that one too.
    stopRoutines();
    page_ = Page(int(page_) + 1);
    summonerPage->setActive(page_ == Page::SummonerExp);
    devilPage->setActive(page_ == Page::DevilExp);
    trsBonusExpRoot->setActive(page_ != Page::GetItem);
    anim->trigger(page_ == Page::SummonerExp ? "a_entry" : page_ == Page::DevilExp ? "b_entry" : "c_entry");
    if (page_ == Page::SummonerExp) run(countSummoners());
    if (page_ == Page::DevilExp) run(countDevils());
}

void View::showAgain(int ap) {
    ZORNFW::uGUI::TextManager::SetText(txtAgainAp, "game_icon_num", "item_ic_ap", ap);
    btnAgain->node().setActive(true);
}

void View::showPlayer() {
    // At the top level with nothing gained the text is left empty instead of showing a gain of 0.
    const bool canGain = !player_.isTop() || player_.DiffValue() > 0;
    userExpNum->setText(canGain ? GetText("battle_result_num_txt", player_.DiffValue()) : "");
    goUserExpLeft->setActive(!player_.isTop());
    userExpNextNum->setText(player_.isTop() ? GetText("battle_result_top") : std::to_string(player_.Next()));
    playerExpView->Setup(player_.Level(), player_.CurrAmount());
}

Routine View::countSummoners() {
    co_await engine::reached(anim, "result_a_stay");
    const Sys::Sound::SE::Held counting(Sound::SE_SYS_CMN::RSLT_EXP_GAGE01);
    // The body runs at least once, so onPlayerCounted is told even when no gauge has anything to
    // count.
    do {
        co_await engine::nextFrame;
        bool hasGrown = false;
        for (const auto& summoner : summoners_) {
            if (!summoner->count()) continue;
            hasGrown = true;
            if (summoner == summoners_.front()) Game::Summoner::Voice::PlayLevelup();
        }
        // Played once a frame, however many summoners have risen in it.
        if (hasGrown) Sys::Sound::SE::Player::Play(Sound::SE_SYS_CMN::RSLT_LVUP01);
        player_.Proc();
        showPlayer();
        // The exchange lets this through a single time, though the loop may go on for the
        // summoners. The flag is set before the call, so CanCancel already says yes to a listener
        // that asks from inside it.
        if (player_.IsEnd() && !std::exchange(isPlayerCounted_, true))
            onPlayerCounted(player_.IsLevelUp() ? player_.Level() : 0);
    } while (!player_.IsEnd() || !std::ranges::all_of(summoners_, [](const auto& card) { return card->IsGaugeEnd(); }));
}

Routine View::countDevils() {
    if (expBalloon_) expBalloon_->SetAnimReversal();
    std::vector<Ref<DevilView>> cards;
    for (const DevilInfo& info : devils_) cards.push_back(DevilView::Create(info, devilRoot));
    // Waits until the cards have finished their entry, so that they count together. With no devils
    // both loops end at once.
    while (!std::ranges::all_of(cards, [](const auto& card) { return card->IsGaugeStart(); }))
        co_await engine::nextFrame;
    const Sys::Sound::SE::Held counting(Sound::SE_SYS_CMN::RSLT_EXP_GAGE02);
    while (!std::ranges::all_of(cards, [](const auto& card) { return card->IsGaugeEnd(); })) {
        bool hasGrown = false;
        // With |= count() runs on every card in each frame; a short-circuiting || would hold the
        // others back once one has grown.
        for (const auto& card : cards) hasGrown |= card->count();
        if (hasGrown) Sys::Sound::SE::Player::Play(Sound::SE_SYS_CMN::RSLT_LVUP02);
        co_await engine::nextFrame;
    }
}

}  // namespace Ashgrove::Scenes::Result

/*
 * Plays the card game of a sprung trap as a chain of coroutines. begin raises the alarm and waits
 * for the devil, then game awaits deal, shuffle, select and reveal in that order. They share
 * bingo_, which deal draws as an index into cards; the shuffle moves the buttons on the screen but
 * not the array, so the index stays true to the end. ResultEffect needs no game and works without
 * an instance.
 */
#include "game/scenes/Dungeon/hud/TrapMiniGame.h"

#include "engine/animation/waits.h"
#include "engine/base/Random.h"
#include "engine/base/Signal.h"
#include "engine/world/World.h"
#include "engine/world/waits.h"
#include "framework/ugui/Manager.h"
#include "game/scenes/Dungeon/hud/effects.h"

namespace Ashgrove::Game::DungeonHud {

using Cue = Sound::SE_SYS_CMN;

Ref<TrapEffect> TrapEffect::Create(const Ref<Node>& root) {
    const auto banner = ZORNFW::uGUI::Manager::Create<TrapEffect>("Prefabs/Dungeon/trap_effect", {.root = root});
    banner->anim->trigger("entry");
    return banner;
}

Routine TrapEffect::closing() {
    anim->trigger("out");
    // The node stays for three more seconds so that the way out can be seen.
    co_await engine::seconds(3);
    node().destroy();
}

Ref<TrapMiniGame> TrapMiniGame::Create(const Ref<Node>& root) {
    return ZORNFW::uGUI::Manager::Create<TrapMiniGame>("Prefabs/Dungeon/dungeon_trap_ui", {.root = root});
}

Routine TrapMiniGame::begin(Ref<DungeonStage::MapTrap> devil) {
    play(Cue::GD_TRAP_APR_ANM01);
    bgAnim->trigger("entry");
    const auto alarm = TrapEffect::Create(&node());
    co_await engine::seconds(Alert);
    // Close only starts the fade as a routine of its own, so the devil rises while the banner is
    // still leaving.
    alarm->Close();
    play(Cue::GD_TRAP_APR_VFX);
    devil->node().setActive(true);
    while (!devil->IsEntryEnd()) co_await engine::nextFrame;
}

Task<int> TrapMiniGame::game(Ref<DungeonStage::MapTrap> devil) {
    say(Facility::Serif::GetTrapEntry(0));
    co_await engine::seconds(Greeting);
    disasterTypeAnim->trigger("entry");
    co_await engine::seconds(GreetingOut);
    co_await deal();
    say(Facility::Serif::GetTrapEntry(1));
    co_await shuffle();
    const auto selected = co_await select();
    // An empty choice equals no index, so letting the time run out counts as a miss.
    const bool isWon = selected == bingo_;
    co_await reveal(selected);

    play(isWon ? Cue::GD_TRAP_CARD_SUC : Cue::GD_TRAP_CARD_MISS);
    say(isWon ? Facility::Serif::GetTrapSuccess(0) : Facility::Serif::GetTrapFailed(0));
    createEffect(trapEffect, effRoot, isWon ? "bless" : "disaster");
    co_await engine::seconds(ResultEff);
    devil->OnResult();
    while (!devil->IsResultEnd()) co_await engine::nextFrame;
    co_await engine::seconds(ModelOut);
    // The caller's reference to the devil is of no use after this.
    devil->node().destroy();
    msgObj->setActive(false);
    bgAnim->trigger("out");
    co_await engine::seconds(MsgOut);
    co_return isWon ? 1 : -1;
}

void TrapMiniGame::say(const Facility::Serif::Data& line) {
    line.play();
    msgTxt->setText(line.text);
    // The message stays up between lines, and a new line just replaces its text, until game hides
    // it.
    msgObj->setActive(true);
}

Routine TrapMiniGame::deal() {
    play(Cue::GD_TRAP_CARD_ANM01);
    shuffleAnim->trigger("entry");
    co_await engine::reached(shuffleAnim, "dungeon_trap_shuffaer_staging_stay");
    // The draw is used as an index, so it relies on range leaving out its upper bound: 0, 1 or 2
    // for three cards.
    bingo_ = size_t(engine::random().range(0, int(cards.size())));
    play(Cue::GD_TRAP_CARD_ANM02);
    for (size_t i = 0; i < cards.size(); ++i) cards[i].anim->trigger(i == bingo_ ? "bless_entry" : "disaster_entry");
    // The wall and the cards share one signal, so a tap on any of them cuts the look at the open
    // cards short; otherwise it lasts TapWait seconds.
    const engine::Signal tapped;
    wall->onClick = tapped;
    for (const auto& card : cards) card.btn->onClick.add(tapped);
    for (float waited = 0; waited < TapWait && !tapped.hasCome(); waited += engine::frameTime().delta)
        co_await engine::nextFrame;
    co_await engine::seconds(CardEntry);
    play(Cue::GD_TRAP_CARD_ANM03);
    for (const auto& card : cards) card.anim->trigger("turn");
    co_await engine::seconds(Turn);
}

Routine TrapMiniGame::shuffle() {
    const auto placeOf = [](const Node& node) { return node.rect()->anchoredPosition(); };
    std::vector<glm::vec2> targets;
    // All places are read before a card moves, or the targets would be points along the way.
    for (const auto& card : cards) targets.push_back(placeOf(card.btn->node()));
    // Swapping keeps each place in the list exactly once, so no two cards land together, though a
    // card may keep its place. With places A, B, C and draws 2, 0, 1 the list becomes C B A, then
    // B C A, then B A C.
    for (auto& target : targets) std::swap(target, targets[size_t(engine::random().range(0, int(cards.size())))]);
    play(Cue::GD_TRAP_CARD_ANM04);
    for (size_t i = 0; i < cards.size(); ++i) {
        std::vector<glm::vec2> points{placeOf(cards[i].btn->node())};
        for (const auto& point : splinePnts) points.push_back(placeOf(*point));
        points.push_back(targets[i]);
        // The last card leaves first: three cards wait 2, 1 and 0 times ShuffleDelay. The moves
        // are started, not awaited, so they overlap.
        run(SplineMove(ShuffleDelay * float(cards.size() - 1 - i), Utility::Spline(points), &cards[i].btn->node()));
    }
    // This is as long as the first card takes, which starts last.
    co_await engine::seconds(Shuffle + ShuffleDelay * float(cards.size() - 1));
}

Routine TrapMiniGame::SplineMove(float wait, Utility::Spline way, Ref<Node> card) {
    co_await engine::seconds(wait);
    // Time is added before the test, so the card moves in the first frame already, and with a
    // Shuffle of 0 the division is never reached. The line after the loop puts the card exactly on
    // its target, whatever the last frame overshot.
    for (float t = 0; (t += engine::frameTime().delta) < Shuffle; co_await engine::nextFrame)
        card->rect()->setAnchoredPosition(way.GetPoint(t / Shuffle * way.Length()));
    card->rect()->setAnchoredPosition(way.GetPoint(way.Length()));
}

Task<std::optional<size_t>> TrapMiniGame::select() {
    const engine::Signal<size_t> picked;
    // The handlers are added only now, so taps during the deal or the shuffle pick nothing.
    for (size_t i = 0; i < cards.size(); ++i) cards[i].btn->onClick.add([picked, i] { picked(i); });
    limitTimeAnim->trigger("entry");
    for (float left = LIMIT_TIME; left > 0 && !picked.hasCome(); co_await engine::nextFrame) {
        left = std::max(0.0f, left - engine::frameTime().delta);
        // Seconds and hundredths: 7.5 left gives 7 and 50.
        limitTimeTxt->setText(GetText("dungeon_trap_time", int(left), int(glm::fract(left) * 100)));
    }
    limitTimeAnim->trigger("out");
    // Only the signal is asked, not the clock, so a tap in the very last frame still counts.
    if (!picked.hasCome()) co_return std::nullopt;
    co_return co_await picked.wait();
}

Routine TrapMiniGame::reveal(std::optional<size_t> selected) {
    const auto open = [this](size_t i) { cards[i].anim->trigger(i == bingo_ ? "bless" : "disaster"); };
    play(Cue::GD_TRAP_CARD_ANM05);
    if (selected) {
        open(*selected);
        co_await engine::seconds(OpenSelected);
    }
    // With no choice the comparison holds for each card, so all of them open together.
    for (size_t i = 0; i < cards.size(); ++i)
        if (i != selected) open(i);
    co_await engine::seconds(OpenRest);
    for (const auto& card : cards) card.anim->trigger("out");
    shuffleAnim->trigger("out");
    co_await engine::seconds(CardOut);
}

// Not a coroutine itself, so the sounds start with the call; the routine it returns covers the
// effect alone.
Routine TrapMiniGame::ResultEffect(bool isGood, Ref<Node> root) {
    play(isGood ? Cue::GD_TRAP_CARD_SUC : Cue::GD_TRAP_CARD_MISS);
    play(isGood ? Cue::GD_TRAP_CARD_SUC_CURE : Cue::GD_TRAP_CARD_MISS_DAMAGE);
    return showEffect(trapEffect, root, 2, isGood ? "bless" : "disaster");
}

}  // namespace Ashgrove::Game::DungeonHud

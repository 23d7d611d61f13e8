/*
 * Runs the HUD's short notices. A badge compares the new stage and turns with those it showed
 * last, picks a clip from the difference, and its update() switches the node off once the leaving
 * clip is over. The one-badge variant keeps the levels by stat and passes over those at zero. The
 * enemy counter queues its numbers, and update() takes them out one at a time.
 */
#include "game/battle/hud/parts/notices.h"

#include "framework/ugui/TextManager.h"
#include "game/common/labels/prizes.h"

namespace Ashgrove::Scenes::Battle::UI {

void ActionView::initialize(const std::string& message, int attribute, float seconds) {
    left_ = seconds;
    show(!message.empty());
    if (isShown())
        ZORNFW::uGUI::TextManager::SetTextRaw(text, Common::Context::AttrToLocalizeIconTag(attribute) + message);
}

void ActionView::update() {
    // The default of INFINITY never runs down, however much is subtracted, so such a message stays
    // until it is cleared or replaced.
    if ((left_ -= engine::frameTime().delta) <= 0) clear();
}

void BuffElementView::Set(BuffStage now) {
    // A stage without turns, or turns without a stage, counts as nothing, so the badge leaves in
    // either case.
    if (now.stage == 0 || now.turns == 0) now = {};
    const BuffStage before = std::exchange(shown_, now);
    if (now.stage == before.stage && now.turns == before.turns) return;
    if (now.stage == 0) return animator->play(before.stage > 0 ? "out_up" : "out_down");
    const bool isUp = now.stage > 0;
    node().setActive(true);
    up->setActive(isUp);
    down->setActive(!isUp);
    // Copied before the new number is written: going from 3 turns to 2 at stage 1 leaves 3 here
    // and 2 in txtTurns, and plays up_count.
    txtBefore->setText(txtTurns->text());
    txtTurns->setText(std::to_string(now.turns));
    if (now.stage != before.stage)
        animator->play(isUp ? "up" : "down");
    else if (now.turns < before.turns)
        animator->play(isUp ? "up_count" : "down_count");
    else
        animator->play(isUp ? "up_to_up" : "down_to_down");
}

// Also one that was out of sight while it left.
void BuffElementView::update() {
    if (shown_.stage == 0 && (!animator->state().starts_with("out") || animator->normalizedTime() >= 1))
        node().setActive(false);
}

void BuffView::SetValue(const Buff& buff) {
    for (const Stat stat : {Atk, Vit, Agi}) badges[stat]->Set(buff[stat]);
}

void BuffStatusItemView::set(Stat type, int level) {
    levels_[type] = level;
    if (levels_[shown_] == 0) return restart(), setNext();
    setImage();
}

void BuffStatusItemView::setNext() {
    // The last step comes back to shown_ itself, so a lone raised or lowered stat stays in sight.
    for (size_t step = 1; step <= levels_.size(); ++step) {
        const size_t next = (shown_ + step) % levels_.size();
        if (levels_[next] == 0) continue;
        shown_ = next;
        return setImage();
    }
    node().setActive(false);
}

void BuffStatusItemView::setImage() {
    node().setActive(true);
    for (size_t type = 0; type < signs.size(); ++type) signs[type]->node().setActive(type == shown_);
    up->setActive(levels_[shown_] > 0);
    down->setActive(levels_[shown_] < 0);
    txtLevel->setText(std::to_string(std::abs(levels_[shown_])));
}

void SecretEnemyCountView::SetNum(int number) {
    // last_ is the number queued last, not the one on display; it starts at -1, so a first 0 is
    // queued too.
    if (std::exchange(last_, number) != number) waiting_.push_back(number);
    show(true);
}

void SecretEnemyCountView::update() {
    const auto flips = [](const auto& digit) { return digit->state() == "flip" && digit->normalizedTime() < 1; };
    if (waiting_.empty() || std::ranges::any_of(flipAnimator, flips)) return;
    const int number = waiting_.front();
    waiting_.pop_front();
    // From 12 to 9 the digits become 0 and 9 and both flip; from 12 to 11 just the ones do.
    const std::string digits[] = {std::to_string(number / 10), std::to_string(number % 10)};
    for (size_t i = 0; i < txtShown.size(); ++i) {
        const std::string before = txtShown[i]->text();
        if (before == digits[i]) continue;
        txtShown[i]->setText(digits[i]);
        if (before.empty()) continue;  // the first number is simply there
        txtLeaving[i]->setText(before);
        flipAnimator[i]->play("flip");
    }
}

void MPPopView::Show(int mp) {
    txtMain->setText("+" + std::to_string(mp));
    animator->play("entry");
}

}  // namespace Ashgrove::Scenes::Battle::UI

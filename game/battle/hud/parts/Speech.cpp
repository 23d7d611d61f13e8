/*
 * Runs a talk in the battle: say shows a page in a text box, and ask offers answers and returns
 * the index of the chosen one. Button callbacks only note a tap or a choice, which these routines
 * look for each frame. In auto mode both go on by themselves after a short reading time.
 */
#include "game/battle/hud/parts/Speech.h"

#include "engine/world/World.h"
#include "engine/world/waits.h"
#include "framework/ugui/TextManager.h"

namespace Ashgrove::Scenes::Battle::UI {

constexpr float autoReadingTime = 0.5f;  // seconds

void Speech::created() {
    btnWall->onClick.add([this] { isTapped_ = true; });
    for (size_t i = 0; i < answers.size(); ++i) answers[i]->button->onClick.add([this, i] { chosen_ = i; });
}

Routine Speech::say(std::string page, std::string speaker, bool isQuestion) {
    using Box = Game::Drama::DramaTextBox;
    if (!box_) {
        box_ = Box::Create(boxRoot, Box::POS_LEFT, {});
        box_->Show();
    }
    box_->ChangeText({.text = std::move(page), .name = std::move(speaker)});
    isTapped_ = false;
    while (box_->IsInUpdate()) {
        co_await engine::nextFrame;
        // The tap is used up here, so one that completes the page doesn't also turn it.
        if (std::exchange(isTapped_, false) || isAuto()) box_->ShowAll();
    }
    box_->ShowNextArrow(!isQuestion);
    for (float read = 0; !isQuestion && !isTapped_ && read < autoReadingTime; co_await engine::nextFrame)
        if (isAuto()) read += engine::frameTime().delta;
}

Task<size_t> Speech::ask(std::vector<std::string> choices) {
    withdrawAnswers();
    const size_t count = std::min(choices.size(), answers.size());
    for (size_t i = 0; i < count; ++i) {
        // The buttons are filled in reverse: of two choices, the first goes to button 1 and the
        // second to button 0. The index returned at the end is turned back the same way, and auto
        // mode's count - 1 means the first choice.
        BattleTalkButton& answer = *answers[count - 1 - i];
        answer.show(!choices[i].empty());
        ZORNFW::uGUI::TextManager::SetTextRaw(answer.text, choices[i]);
    }
    chosen_.reset();
    for (float read = 0; !chosen_; co_await engine::nextFrame)
        if (isAuto() && (read += engine::frameTime().delta) >= autoReadingTime) chosen_ = count - 1;
    for (size_t i = 0; i < answers.size(); ++i)
        if (i != *chosen_) answers[i]->show(false);
    withdrawing_ = run(withdrawLater());
    co_return count - 1 - *chosen_;
}

Routine Speech::withdrawLater() {
    co_await engine::seconds(answerStays);
    withdrawAnswers();
}

void Speech::withdrawAnswers() {
    // Stops a withdrawal still pending from the last question, which would otherwise hide the new
    // answers.
    withdrawing_.stop();
    for (const auto& answer : answers) answer->show(false);
}

void Speech::hide() {
    withdrawAnswers();
    boxAnimator->trigger("out");
}

}  // namespace Ashgrove::Scenes::Battle::UI

/*
 * Fades the words in over two seconds, shows the tips if there are any, and finishes on a tap.
 */
#include "game/battle/hud/parts/GameOverView.h"

#include "engine/base/Signal.h"
#include "engine/world/World.h"

namespace Ashgrove::Scenes::Battle::UI {

Routine GameOverView::Initialize(std::string words, std::string advice) {
    constexpr float fadeTime = 2;
    mText->setText(words);
    mTips->setText(advice);
    show(true);
    const engine::Signal<> hurried, ended;
    mTouch->onClick.add(hurried);
    const auto fade = mText->node().getOrAdd<engine::CanvasGroup>();
    for (float time = 0; time < fadeTime && !hurried.hasCome(); time += engine::frameTime().delta) {
        fade->setAlpha(time / fadeTime);
        co_await engine::nextFrame;
    }
    fade->setAlpha(1);
    tips->show(!advice.empty());
    // Joined to the button only now, so that a tap that hurried the fade can't also end the view.
    mTouch->onClick.add(ended);
    co_await ended.wait();
}

}  // namespace Ashgrove::Scenes::Battle::UI

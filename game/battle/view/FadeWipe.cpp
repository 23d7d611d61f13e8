/*
 * Blends an image from the colour it has now to the fade colour, or back to transparent black, on
 * unscaled time. Play sets both ends and update runs between them, then puts the shared static
 * colour and time back to their defaults.
 */
#include "game/battle/view/FadeWipe.h"

#include "engine/assets/values.h"
#include "engine/world/World.h"

namespace Ashgrove::Scenes::Battle {

void FadeWipe::Play(bool forward) {
    start_ = imgFill->color();
    end_ = forward ? fadeColor_ : engine::Color{0, 0, 0, 0};
    left_ = time_ = fadeTime_;
    // A fade time of 0 is done at once; update then returns early and the defaults aren't
    // restored.
    if (IsDone()) SetColor(end_);
}

void FadeWipe::update() {
    if (IsDone()) return;
    left_ = std::max(left_ - engine::frameTime().unscaledDelta, 0.0f);
    engine::Color color;
    fromNumbers(glm::mix(toNumbers(end_), toNumbers(start_), left_ / time_), color);
    SetColor(color);
    if (!IsDone()) return;
    fadeColor_ = DefaultFadeColor;
    fadeTime_ = DefaultFadeTime;
}

void FadeWipe::SetColor(engine::Color color) {
    imgFill->setColor(color);
    imgFill->setEnabled(color.a > 0.01f);
}

}  // namespace Ashgrove::Scenes::Battle

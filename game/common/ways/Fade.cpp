/*
 * Blends a full-screen image from its present colour to a target. Run sets the target and the
 * time, and update moves the colour on each frame by unscaled time until IsDone holds.
 */
#include "game/common/ways/Fade.h"

#include "engine/canvas/Image.h"
#include "engine/world/World.h"

namespace Ashgrove::Common {

using engine::Color;

void Fade::Play(bool forward) { Run(forward ? fadeColor_ : engine::clear, TIME); }

void Fade::Run(Color dest, float time) {
    pause_ = false;
    dest_ = dest;
    isDone_ = time <= 0;
    // With no time to fill, the colour is set at once, and neither onDone nor the reset to black
    // in update takes place.
    if (isDone_) return SetColor(dest);
    start_ = GetColor();
    timer_ = 0;
    fadeTime_ = time;
}

void Fade::update() {
    if (isDone_ || pause_) return;
    timer_ += engine::frameTime().unscaledDelta;
    if (timer_ < fadeTime_) return SetColor(start_ + (dest_ - start_) * (timer_ / fadeTime_));
    SetColor(dest_);
    isDone_ = true;
    onDone();
    // Comes after onDone, so a fade colour set by a listener there is overwritten with black.
    fadeColor_ = engine::black;
}

void Fade::SetColor(Color color) {
    imgFill->setColor(color);
    imgFill->node().setActive(color.a > 0.01f);
}

Color Fade::GetColor() const { return imgFill->color(); }

}  // namespace Ashgrove::Common

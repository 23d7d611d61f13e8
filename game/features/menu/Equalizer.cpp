/*
 * Turns the music's spectrum into the heights of bars. update fetches a spectrum every updateRate
 * frames, which must not be 0, and moves the marks in every frame.
 */
#include "game/features/menu/Equalizer.h"

#include <cmath>

#include "game/common/sound/bgm/Player.h"

namespace Ashgrove::Game::Equalizer {

void View::created() {
    for (Bar& bar : bars) bar.orgHeight = bar.gauge->rect()->sizeDelta().y;
}

void View::update() {
    if (++frame_ % size_t(updateRate) == 0) show(Sys::Sound::BGM::Player::GetSpectrum());
    for (Bar& bar : bars) {
        engine::RectTransform& bullet = *bar.bullet->rect();
        // Takes out the height that was put in 3 frames ago and leaves the present target in its
        // place, to be used 3 frames from now.
        const float height = std::exchange(bar.bulletWay[frame_ % delay], bar.bulletTarget);
        bullet.setAnchoredPosition({bullet.anchoredPosition().x, height});
    }
}

void View::show(std::span<const float> spectrum) {
    constexpr size_t firstBand = 10;
    constexpr float levels = 8, sunk = -20;
    for (size_t i = 0; i < bars.size(); ++i) {
        Bar& bar = bars[i];
        float height = 0;
        if (spectrum.empty()) {
            // Fills the whole ring, so that the marks sink without the usual delay.
            bar.bulletWay.fill(bar.bulletTarget = sunk);
        } else if (i + firstBand < spectrum.size()) {
            // Rounds to one of 8 steps: a value of 1 gives log10(3) = 0.48, times 8 is 3.8, so
            // step 4 and half the full height. Silence gives minus infinity, which the clamp turns
            // into 0.
            const float level =
                std::nearbyint(std::clamp(std::log10(spectrum[i + firstBand] * 3), 0.0f, 1.0f) * levels);
            height = std::max(level / levels * bar.orgHeight, sprHeight);
            bar.bulletTarget = (height - bar.bullet->rect()->sizeDelta().y) * 1.2f;
        } else {
            // Bars beyond the end of the spectrum stay as they are.
            continue;
        }
        bar.gauge->rect()->setSizeDelta({bar.gauge->rect()->sizeDelta().x, height});
    }
}

}  // namespace Ashgrove::Game::Equalizer

/*
 * Turns the level of a voice into how far a mouth is open. Each update reads the level, smooths it
 * over the last frames and moves value_ towards the result, quickly when opening and more gently
 * when closing.
 */
#include "framework/sound/voice/LipSync.h"

#include "engine/world/World.h"

namespace ZORNFW::Sound::Voice {

void LipSync::Play(std::function<std::optional<float>()> level) { level_ = std::move(level); }

void LipSync::Reset() {
    std::ranges::fill(inputs_, 0.0f);
    std::ranges::fill(outputs_, 0.0f);
    open_ = 0.5f;
    value_ = 0;
}

void LipSync::update() {
    if (!level_) return;
    const float time = engine::frameTime().unscaledDelta;
    const float memory = time > 0.1f ? 0.1f / time : 1;  // a long frame remembers less
    const auto level = level_();
    const float input = level ? std::clamp((*level - rmsOffset) * rmsAmp, 0.0f, 1.0f) : 0;
    // A steady input settles at (1.2 + 0.6 + 0.2) / (1 + 0.2 + 0.1), about 1.54 times itself, so
    // 0.5 becomes about 0.77.
    const float output = 1.2f * input + memory * 0.6f * inputs_[0] + memory * 0.2f * inputs_[1] -
                         memory * 0.2f * outputs_[1] - memory * 0.1f * outputs_[2];
    inputs_[1] = std::exchange(inputs_[0], input);
    outputs_[2] = std::exchange(outputs_[1], std::exchange(outputs_[0], output));

    const float target = std::clamp(output * bias, 0.0f, 1.0f);
    float speed = 100;
    if (target >= value_) {
        open_ = 0.5f;
    } else {
        open_ = std::max(open_ - time, 0.0f);
        // Closing starts at a speed of about 18 and reaches 50 once open_ has run down from 0.5 to
        // 0.
        speed = 1 / (open_ * 0.07f + 0.02f);
    }
    value_ += (target - value_) * std::min(time * speed, 1.0f);
}

}  // namespace ZORNFW::Sound::Voice

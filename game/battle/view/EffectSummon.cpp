/*
 * Scales a devil over a short time after a delay, through one curve for width and one for height.
 */
#include "game/battle/view/EffectSummon.h"

#include "engine/world/World.h"

namespace Ashgrove::Scenes::Battle {
namespace {

constexpr float TimeDelay = 0.3f, TimeSummon = 0.2f;
constexpr float smallest = 0.001f;

}  // namespace

void EffectSummon::SetTarget(engine::Ref<engine::Node> target) {
    target_ = std::move(target);
    // The x scale stands for all three axes. Set mode before this call, because the first resize
    // follows at once.
    defaultScale_ = target_->localScale().x;
    resize(time_);
}

void EffectSummon::update() {
    resize(time_);
    time_ += engine::frameTime().delta;
}

// Jumps to the end of the change when the effect is cut short.
void EffectSummon::disabled() { resize(INFINITY); }

void EffectSummon::resize(float time) {
    if (!target_) return;
    // After 0.35 seconds a quarter is done, so Normal reads the curves at 0.25 and Reverse at
    // 0.75.
    const float grown = std::clamp((time - TimeDelay) / TimeSummon, 0.0f, 1.0f);
    const float size = mode == Mode::Normal ? grown : 1 - grown;
    const float width = std::max(curveXZ.at(size), smallest), height = std::max(curveY.at(size), smallest);
    target_->setLocalScale(glm::vec3(width, height, width) * defaultScale_);
}

}  // namespace Ashgrove::Scenes::Battle

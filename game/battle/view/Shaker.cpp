/*
 * Moves a node sideways by a small smooth noise, endlessly or between a start and an end counted
 * from Init. Each frame adds just the difference to the last offset, so other movements of the
 * node are kept and the tremble leaves no shift behind.
 */
#include "game/battle/view/Shaker.h"

#include <cmath>

#include "engine/world/World.h"

namespace Ashgrove::Scenes::Battle {
namespace {

constexpr float shakeDistance = 0.004f, shakeFrequency = 7.1f;

// Wanders smoothly between -1 and 1.
float perlin1D(float point) {
    const auto slope = [](int at) { return uint32_t(at) * 2654435761u >> 31 ? 1.0f : -1.0f; };
    const int before = int(std::floor(point));
    const float t = point - float(before), faded = t * t * t * (t * (t * 6 - 15) + 10);
    // Halfway between two points with slopes 1 and -1 both sides give 0.5, hence 1 after doubling.
    return 2 * std::lerp(t * slope(before), (t - 1) * slope(before + 1), faded);
}

}  // namespace

void Shaker::Init(float start, float duration) {
    time_ = 0;
    start_ = start;
    duration_ = duration;
}

void Shaker::update() {
    const float delta = engine::frameTime().delta;
    if (delta == 0) return;
    time_ += delta;
    const bool trembles = isEndless || (time_ >= start_ && time_ <= start_ + duration_);
    // The sign is the opposite of the last offset's, so it changes sides each frame.
    const float offset = trembles ? std::copysign(perlin1D(time_ * shakeFrequency) * shakeDistance, -offset_) : 0;
    if (offset != offset_) node().setLocalPosition(node().localPosition() + glm::vec3(offset - offset_, 0, 0));
    offset_ = offset;
}

}  // namespace Ashgrove::Scenes::Battle

/*
 * Counts down to the next blink and draws a new wait before each trigger.
 */
#include "game/common/animation/BlinkEyes.h"

#include "engine/animation/Animator.h"
#include "engine/base/Random.h"
#include "engine/world/Node.h"
#include "engine/world/World.h"

namespace Ashgrove::Common::Animation {

void BlinkEyes::wait() {
    const bool isQuick = engine::random().range(0, 4) == 0;
    // With 0.2 and 3 seconds, a quick blink waits up to 0.2, another 3 to 3.2.
    nextBlink_ = engine::random().range(0.0f, shortDuration) + (isQuick ? 0 : longDuration);
}

void BlinkEyes::update() {
    nextBlink_ -= engine::frameTime().delta;
    if (nextBlink_ >= 0) return;
    wait();
    node().get<engine::Animator>()->trigger("Blink");
}

}  // namespace Ashgrove::Common::Animation

/*
 * Counts the rounds a devil idles and sets a flag on its animator once the drawn number is over.
 * Each entry into the state takes the next of five numbers, starting over after the fifth.
 */
#include "game/features/devil/DevilIdleBehaviour.h"

#include "engine/animation/Animator.h"
#include "engine/base/Random.h"
#include "engine/world/Node.h"

namespace Ashgrove::Common::Animation {

void DevilIdleBehaviour::InitLoopTimeArray(int seed) {
    engine::Random seeded{uint32_t(seed)};
    for (int& rounds : rounds_) rounds = (seed >= 0 ? seeded : engine::random()).range(1, 4);
    next_ = 0;
}

void DevilIdleBehaviour::update() {
    engine::Animator& animator = *node().get<engine::Animator>();
    const bool wasIdle = std::exchange(isIdle_, animator.state() == state);
    if (isIdle_ && !wasIdle) {
        present_ = rounds_[next_];
        next_ = (next_ + 1) % rounds_.size();
    }
    // With 2 drawn, the flag is on from a normalized time of 2.0 until the state is left.
    animator.set("IdleSeparator", isIdle_ && animator.normalizedTime() >= float(present_));
}

}  // namespace Ashgrove::Common::Animation

/*
 * Fires a model's particle timings as its animator moves on. Each update compares the state and
 * time with the last ones, fetches fresh timings when a state begins, and then lets each check the
 * time.
 */
#include "game/features/devil/DevilEffectPlayBehaviour.h"

#include "engine/animation/Animator.h"
#include "engine/assets/values.h"
#include "engine/world/Node.h"

namespace Ashgrove::Common::Animation {

void DevilEffectPlayBehaviour::update() {
    const engine::Animator& animator = *node().get<engine::Animator>();
    const float time = animator.normalizedTime();
    // A time that falls, as from 0.9 to 0.1, means the same state has begun again. The exchange
    // stands first so that time_ is stored in every update.
    if (time < std::exchange(time_, time) || animator.state() != state_) {
        state_ = animator.state();
        InitTimming();
    }
    for (auto& timing : timmings_) timing.Do(time);
}

void DevilEffectPlayBehaviour::InitTimming() {
    timmings_.clear();
    const auto attributes = node().above<Game::DevilAttributes>();
    Game::DevilAttributes::AnimationStateName state{};
    // A state whose name isn't in AnimationStateName leaves the list empty, and no particles are
    // touched.
    if (attributes && engine::readValue(state_, state)) timmings_ = attributes->GetEffectTimmingForState(state);
}

}  // namespace Ashgrove::Common::Animation

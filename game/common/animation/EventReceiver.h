#pragma once

#include "engine/animation/Animator.h"
#include "engine/base/Action.h"

namespace Ashgrove::Common::Animation {

// Hands the numbered events of the animator beside it to whoever waits for them.
class EventReceiver : public engine::Component, public engine::AnimationListener {
public:
    engine::Action<int> onEvent;

    void heard(const engine::AnimationEvent& event) override {
        if (event.action.empty()) onEvent(event.number);
    }
};

}  // namespace Ashgrove::Common::Animation

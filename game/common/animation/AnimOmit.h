#pragma once

#include "engine/animation/Animator.h"
#include "game/common/settings/graphics.h"

namespace Ashgrove::Common::UI {

// Stops the animator beside it at the clip event "DisableAnimator", for players who chose to see less.
class AnimOmit : public engine::Component, public engine::AnimationListener {
public:
    void heard(const engine::AnimationEvent& event) override {
        if (event.action == "DisableAnimator" && Context::GraphicsQuality() == Context::GraphicsQualityLevel::Low)
            node().get<engine::Animator>()->setEnabled(false);
    }
};

}  // namespace Ashgrove::Common::UI

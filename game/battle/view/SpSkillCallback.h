#pragma once

#include "engine/animation/Animator.h"
#include "engine/world/Node.h"

namespace Ashgrove::Scenes::Battle {

// Lets a special skill happen in the dark: its camera work can take the stage away, at most for as long as it lasts.
class SpSkillCallback : public engine::Component, public engine::AnimationListener {
public:
    engine::Ref<engine::Node> stageModel;

    void heard(const engine::AnimationEvent& event) override {
        if (event.action == "BGOff" || event.action == "BGOn") show(event.action == "BGOn");
    }

protected:
    void destroyed() override { show(true); }

private:
    void show(bool isShown) {
        if (stageModel) stageModel->setActive(isShown);
    }
};

}  // namespace Ashgrove::Scenes::Battle

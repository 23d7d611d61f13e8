#pragma once

#include "engine/animation/Animator.h"
#include "engine/base/fields.h"
#include "engine/world/Node.h"
#include "game/battle/camera/CameraPose.h"

namespace Ashgrove::Scenes::Battle {

// The camera work of a devil's special skill, told from where the devil stands.
class SkillCamera : public engine::Component {
public:
    engine::Ref<engine::Animator> animator;

    CameraPose pose() const {
        const glm::vec3 lens = camRef->localScale();
        const glm::quat turn = node().localRotation();
        const glm::vec3 from = turn * camRef->localPosition(), to = turn * tgtRef->localPosition();
        return {node().localPosition() + from,
                CameraPose::looking(from, to) * glm::angleAxis(glm::radians(lens.y), glm::vec3(0, 0, 1)), lens.x};
    }

private:
    engine::Ref<engine::Node> camRef;  // its scale is the field of view and the roll, in degrees
    engine::Ref<engine::Node> tgtRef;
    FIELDS(animator, camRef, tgtRef)
};

}  // namespace Ashgrove::Scenes::Battle

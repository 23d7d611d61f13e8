#pragma once

#include "engine/animation/Animator.h"
#include "engine/base/fields.h"
#include "engine/world/Node.h"
#include "game/battle/camera/CameraPose.h"

namespace Ashgrove::Scenes::Battle {

// Camera work that an artist has led, told from where its node stands: of a devil's special skill, or of a summoning.
class SkillCamera : public engine::Component {
public:
    engine::Ref<engine::Animator> animator;

    // Takes its node away again, however the shot ends.
    class Lent {
    public:
        explicit Lent(engine::Ref<SkillCamera> eye) : eye_(std::move(eye)) {}
        Lent(const Lent&) = delete;
        ~Lent() {
            if (eye_) eye_->node().destroy();
        }

    private:
        engine::Ref<SkillCamera> eye_;
    };

    // Takes its first pose at once.
    void Play(std::string_view trigger) const {
        animator->trigger(trigger);
        animator->advance(0);
    }
    CameraPose pose() const {
        const glm::vec3 lens = camRef->localScale();
        const glm::quat turn = node().localRotation();
        const glm::vec3 size = node().localScale();
        const glm::vec3 from = turn * (size * camRef->localPosition()), to = turn * (size * tgtRef->localPosition());
        return {node().localPosition() + from,
                CameraPose::looking(from, to) * glm::angleAxis(glm::radians(lens.y), glm::vec3(0, 0, 1)), lens.x};
    }

protected:
    engine::Ref<engine::Node> camRef;  // its scale is the field of view and the roll, in degrees
    engine::Ref<engine::Node> tgtRef;
    FIELDS(animator, camRef, tgtRef)
};

}  // namespace Ashgrove::Scenes::Battle

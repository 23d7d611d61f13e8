#pragma once

#include "engine/animation/Animator.h"
#include "engine/base/Curve.h"
#include "engine/base/fields.h"
#include "engine/space/MeshRenderer.h"
#include "engine/world/Node.h"
#include "game/battle/camera/CameraPose.h"

namespace Ashgrove::Scenes::Battle {

// The gate of a dungeon's stage: it opens on another world for its keeper, and shuts when he falls or his time is up.
class GatekeeperStageDemo : public engine::Component, public engine::AnimationListener {
public:
    static constexpr float cameraEndTime = 1.68f;  // from the demo's camera to the battle's

    void EncountGatekeeper() { play("entry", true, 4); }
    void KnockdownGatekeeper();
    void TimeoutGatekeeper();

    // How far the entrance has come.
    enum class Step { None, Opening, SummonGatekeeper, DisplayPlayerDevil };
    Step step() const { return step_; }
    // The camera of the entrance, which turns more and more to the keeper's head once he is there.
    CameraPose cameraPose(glm::vec3 head) const;

    // The stage takes on another look and back, and what has it fades with the other world.
    enum class ReplaceMode { ToDestination, ToSource };
    void ReplaceMaterials(ReplaceMode mode);

    void heard(const engine::AnimationEvent& event) override;

protected:
    void update() override;

private:
    void play(std::string_view trigger, bool opens, float fadeTime);

    engine::Ref<engine::Animator> animator;
    engine::Ref<engine::Node> cameraTransform;  // in the battle's own space; its width is the field of view
    engine::Ref<engine::Node> dimension;        // what fades
    engine::Curve fadeCurve;
    std::string source, destination;  // the shaders of both looks
    FIELDS(animator, cameraTransform, dimension, fadeCurve, source, destination)

    using Materials = std::vector<std::shared_ptr<engine::Material>>;
    std::vector<std::pair<engine::Ref<engine::MeshRenderer>, Materials>> replaced_;  // with what is their own
    Step step_ = Step::None;
    float opened_ = 0, opening_ = 0;  // from 0 to 1, and how much more in a second
    float cameraInterestToGK_ = 0;
};

}  // namespace Ashgrove::Scenes::Battle

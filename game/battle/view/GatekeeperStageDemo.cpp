/*
 * Drives the gate by animation triggers and by one value, opened_, which runs between 0 and 1 and
 * goes through fadeCurve into the materials' _DimensionValue. The clips answer through heard,
 * which moves step_ on and swaps materials; update then advances the fade and the camera's turn to
 * the keeper.
 */
#include "game/battle/view/GatekeeperStageDemo.h"

#include <algorithm>

#include "engine/world/World.h"
#include "game/common/sound/se/Player.h"
#include "game/common/ui/ObjectUtil.h"

namespace Ashgrove::Scenes::Battle {

void GatekeeperStageDemo::KnockdownGatekeeper() {
    Sys::Sound::SE::Player::Play(Sound::SE_SYS_CMN::GD_GK_DEAD_VFX);
    play("knockdown", false, 1);
}

void GatekeeperStageDemo::TimeoutGatekeeper() {
    Sys::Sound::SE::Player::Play(Sound::SE_SYS_CMN::GD_GK_FINISH_ANM01);
    play("timeout", false, 1);
}

void GatekeeperStageDemo::play(std::string_view trigger, bool opens, float fadeTime) {
    animator->trigger(trigger);
    step_ = opens ? Step::Opening : Step::None;
    // The share of the way per second: the entry's 4 seconds give 0.25, a shutting of 1 second
    // gives -1.
    opening_ = (opens ? 1 : -1) / fadeTime;
}

// On materials of their own, so that the template's stay as they are.
void GatekeeperStageDemo::ReplaceMaterials(ReplaceMode mode) {
    // What was kept goes back first. So a second ToDestination in a row starts from the renderers'
    // own materials and never records the copies as such.
    for (auto& [renderer, own] : std::exchange(replaced_, {}))
        if (renderer) renderer->materials = std::move(own);
    if (mode == ReplaceMode::ToSource) return;
    for (const auto& renderer : node().parent()->below<engine::MeshRenderer>(true)) {
        const Materials own = renderer->materials;
        for (auto& material : renderer->materials) {
            if (material->shader() != source) continue;
            material = std::make_shared<engine::Material>(*material);
            material->setShader(destination);
        }
        // Only renderers that had the source shader are kept, since a copied material makes the
        // lists differ.
        if (renderer->materials != own) replaced_.emplace_back(renderer, own);
    }
}

void GatekeeperStageDemo::heard(const engine::AnimationEvent& event) {
    if (event.action == "SummonGatekeeper") step_ = Step::SummonGatekeeper;
    if (event.action == "DisplayPlayerDevil") step_ = Step::DisplayPlayerDevil;
    // The event's number is the mode: 0 goes to the destination's look, 1 back to the source's.
    if (event.action == "ReplaceMaterials") ReplaceMaterials(ReplaceMode(event.number));
}

CameraPose GatekeeperStageDemo::cameraPose(glm::vec3 head) const {
    const glm::vec3 eye = cameraTransform->localPosition();
    const float interest = glm::smoothstep(0.0f, 1.0f, cameraInterestToGK_);
    return {eye, glm::slerp(cameraTransform->localRotation(), CameraPose::looking(eye, head), interest),
            cameraTransform->localScale().x};
}

void GatekeeperStageDemo::update() {
    const float delta = engine::frameTime().delta;
    // The steps are compared by their order in the enum. At 2 per second the turn to the head
    // takes half a second; shutting sets the step to None, which stops it where it is.
    if (step_ >= Step::SummonGatekeeper) cameraInterestToGK_ = std::min(cameraInterestToGK_ + 2 * delta, 1.0f);
    const float before = std::exchange(opened_, std::clamp(opened_ + opening_ * delta, 0.0f, 1.0f));
    // At either end the clamp holds the value still, and the materials are left alone.
    if (opened_ == before) return;
    Utility::ObjectUtil::setFloat(dimension->below<engine::MeshRenderer>(true), "_DimensionValue",
                                  fadeCurve.at(opened_));
    for (const auto& [renderer, own] : replaced_)
        Utility::ObjectUtil::setFloat({&renderer, 1}, "_DimensionValue", fadeCurve.at(opened_));
}

}  // namespace Ashgrove::Scenes::Battle
